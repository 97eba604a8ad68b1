#pragma once

class TypeRegistry;

// The settings, the ratings and the notifications.
void RegisterSettings(TypeRegistry& types);
