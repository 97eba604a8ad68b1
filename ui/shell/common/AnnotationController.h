// Short notes that float up above everything else and fade: why something can't be done now.
#pragma once

#include <string>

#include "foundation/runtime/Singletons.h"

class AnnotationController : public ComponentSingleton_AutoCreate<AnnotationController> {
 public:
  // By its term; replaces the last note unless there may be several.
  void CreateAnnotation(const std::string& term, bool isMultiple = false) { Show(term, "", "", isMultiple); }
  void CreateAnnotationToLevel(const std::string& term, const std::string& parameter, const std::string& value,
                               bool isMultiple = false) {
    Show(term, parameter, value, isMultiple);
  }
  void CreateLevelLimitAnnotation(int level);
  // For a panel or page that opens: who has tapped on since has read the last note.
  void MakeWay();
  // The next one begins that much higher, in design pixels.
  void SetTempBornPosition(double pixels) { tempBorn = pixels; }

  void Wake() override;

 private:
  void Show(const std::string& term, const std::string& parameter, const std::string& value, bool isMultiple);
  Ref<Object> last;
  double shownAt = 0;  // the last, in real time
  double tempBorn = 0;
};
