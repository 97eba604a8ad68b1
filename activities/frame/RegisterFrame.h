#pragma once

class TypeRegistry;

void RegisterActivityFrame(TypeRegistry& types);
