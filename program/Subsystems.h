// Each subsystem names its types, tables and answers in one function of its register.cpp; Subsystems.cpp calls them.
#pragma once

class TypeRegistry;

void RegisterAll();
