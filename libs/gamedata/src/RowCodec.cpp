#include "RowCodec.h"
#include "ByteBuffer.h"
#include "Cast.h"
#include "RowType.h"
#include "engine/base/Text.h"
#include "ftable/ftable.h"

namespace {

struct Decoder {
  ByteBuffer& bytes;
  const FTableFile& file;

  template<class Number> void operator()(const RowField&, Number& value) { bytes >> value; }
  void operator()(const RowField&, std::string& text) {
    const auto offset = bytes.read<std::uint32_t>();
    const auto length = bytes.read<std::uint16_t>();
    file.ReadString(offset, length, text);
  }
};

struct Encoder {
  ByteBuffer& bytes;
  FTableFile& file;

  template<class Number> void operator()(const RowField&, const Number& value) { bytes << value; }
  void operator()(const RowField&, const std::string& text) {
    const std::string stored = engine::cutUtf8(text, UINT16_MAX);
    bytes << file.WriteString(stored.c_str(), unsigned(stored.size())) << std::uint16_t(stored.size());
  }
};

// The numbers before one language's text, and that text. English stands in for an empty one.
struct StringRowEncoder {
  Encoder encode;
  int language;
  int column = 0;
  bool ended = false;
  const std::string* english = nullptr;

  template<class Number> void operator()(const RowField& field, const Number& value) {
    if (!ended) encode(field, value);
    ++column;
  }
  void operator()(const RowField& field, const std::string& text) {
    if (column == 1) english = &text;
    if (column == language) {
      const std::string& shown = text.empty() && english ? *english : text;
      int length = 0;
      encode(field, shown.empty() ? shown : filterString(shown.c_str(), length, column == 2));
    }
    if (column > language) ended = true;
    ++column;
  }
};

}

void decodeRow(const RowType& type, void* row, ByteBuffer& bytes, const FTableFile& file) {
  type.forEachField(row, Decoder{bytes, file});
}

void encodeRow(const RowType& type, const void* row, ByteBuffer& bytes, FTableFile& file) {
  type.forEachField(row, Encoder{bytes, file});
}

void encodeStringRow(const RowType& type, const void* row, ByteBuffer& bytes, FTableFile& file, int column) {
  type.forEachField(row, StringRowEncoder{{bytes, file}, column});
}
