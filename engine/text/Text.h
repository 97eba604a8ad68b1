// A text in a rectangle of the interface. Just write the fields. Its mesh has six vertices for each drawn character, in
// the order of the text: top left, top right, bottom right, bottom right, bottom left, top left.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

class TextDrawing;

class Text : public Graphic, public Measured, public TextStyle {
 public:
  std::string content;
  FIELDS_ON(Graphic, content, font, fontSize, alignment, wraps, cutsOff, bestFit, minSize, lineSpacing, hasTags,
            capitals, stacksMarks)

  Text();
  ~Text() override;

  // Shows what stands in the order of reading, such as a name, whatever its letters.
  void Write(std::string written);
  // Right-to-left texts break their lines before their words are turned. Whoever turns them gives the content anew for
  // each room, until somebody writes another content.
  using Writer = std::function<std::string(const TextStyle& style, const Rect& room)>;
  void SetWriter(Writer writer);

  // For the content and rectangle as they are now. Quad n is drawn by the mesh's vertices 6n to 6n + 5.
  const TextLayout& Lines();
  // Where the next letter will appear behind what it was given to write, in the object's own space.
  Vec2 PlaceBehind(std::string_view written);

  double PreferredWidth() override;   // on as many lines as it was written
  double PreferredHeight() override;  // in the width that the rectangle has

  // Nothing in the game calls this: the middle of a drawn character, by its byte in the content.
  Vec2 PlaceOf(int character);

 protected:
  void BuildMesh(UIMesh& mesh) override;
  bool HasChanged() const override;
  void DrawMesh(Painter& painter, const UIMesh& mesh) override;

 private:
  struct Laid;
  std::string ContentFor(double width) const;
  std::shared_ptr<const Laid> laid_;   // the latest
  std::shared_ptr<const Laid> built_;  // the one that the mesh was made from
  Writer writer_;
  std::string written_;  // by the writer
  std::unique_ptr<TextDrawing> drawing_;
};
