#pragma once

class TypeRegistry;

void RegisterTasks(TypeRegistry& types);
