#include "engine/app/App.h"
#include "program/Subsystems.h"

int main() {
  RegisterAll();
  App::Start({});
  return App::Run();
}
