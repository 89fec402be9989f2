#pragma once

class ByteBuffer;
class FTableFile;
struct RowType;

// A row as the bytes of a table file, in which a text is an offset in the file and a length.

// Fields past the end become 0; a text that can't be read keeps its value.
void decodeRow(const RowType&, void* row, ByteBuffer& bytes, const FTableFile& file);
// Appends the bytes and stores the texts in the file that is being written.
void encodeRow(const RowType&, const void* row, ByteBuffer& bytes, FTableFile& file);
// The same for a string table with one text for each language: up to the text of `column`, counted from 1.
void encodeStringRow(const RowType&, const void* row, ByteBuffer& bytes, FTableFile& file, int column);
