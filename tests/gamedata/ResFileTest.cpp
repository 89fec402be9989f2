/*
 * Runs the same seeks and reads on disk files, memory files, windows and the stream around a file.
 * A position may lie anywhere from 0 to the size, both included, and a refused seek leaves it
 * where it was. Files count their holders, so a window or stream keeps its source alive.
 */
#include "Archives.h"
#include "ResFileStream.h"
#include <climits>

TEST(ResFile, ReadsAndSeeksTheSameFromDiskAndMemory) {
  const std::string path = writeTemporary("ten", "0123456789");
  const ResPtr<IReadResFile> disk(createReadFile(path.c_str())), memory = memoryFile("0123456789");
  for (IReadResFile* file : {disk.get(), memory.get()}) {
    EXPECT_EQ(file->getSize(), 10);
    EXPECT_TRUE(file->seek(8));
    EXPECT_FALSE(file->seek(-9, true));
    // 8 + LONG_MAX would overflow, so the distance has to be compared with what is left.
    EXPECT_FALSE(file->seek(LONG_MAX, true));
    EXPECT_EQ(file->getPos(), 8);
    // The clone starts at 8 too but moves on its own, as it still reads "89" after the original is
    // at its end.
    const ResPtr<IReadResFile> clone(file->clone());
    EXPECT_EQ(restOf(file), "89");
    EXPECT_EQ(restOf(file), "");
    EXPECT_EQ(restOf(clone.get()), "89");
  }
  EXPECT_TRUE(memory->seek(10));
  EXPECT_FALSE(memory->seek(11));
  long position = 0;
  EXPECT_NE(memory->getBuffer(&position), nullptr);
  EXPECT_EQ(position, 10);
}

TEST(ResFile, OnlyRegularFilesOpen) {
  for (const char* path : {"", "/tmp", "/dev/null", "/no/such/file"}) EXPECT_EQ(createReadFile(path), nullptr) << path;
}

TEST(ResFile, WindowReadsItsPartOfAFile) {
  auto file = memoryFile("0123456789");
  file->seek(3);
  // The window begins at the current position 3 and covers the bytes 3 to 6.
  const ResPtr<IReadResFile> window(createLimitReadFile("window", file.get(), 4));
  file.reset();  // the window keeps the bytes
  EXPECT_EQ(window->getPos(), 0);
  EXPECT_FALSE(window->seek(5));
  EXPECT_FALSE(window->seek(-1));
  EXPECT_EQ(restOf(window.get()), "3456");
  EXPECT_TRUE(window->seek(1));
  const ResPtr<IReadResFile> clone(window->clone());
  EXPECT_EQ(restOf(clone.get()), "456");
  // Unlike an absolute seek, a relative one beyond the window succeeds and stops at its end.
  EXPECT_TRUE(window->seek(LONG_MAX, true));
  EXPECT_EQ(window->getPos(), 4);
  EXPECT_EQ(createLimitReadFile("window", window.get(), -1), nullptr);
}

TEST(ResFile, StreamKeepsItsFile) {
  auto* file = memoryFile("ab").release();
  CResFileStream stream(file);
  // The raw pointer still owns a reference and gives it up here. False means that the stream holds
  // another.
  EXPECT_FALSE(file->drop());
  unsigned char bytes[4];
  EXPECT_EQ(stream.read(bytes, 4), 2);
  // A short read is not yet the end. Only the read that gets nothing sets it.
  EXPECT_FALSE(stream.eof());
  EXPECT_EQ(stream.read(bytes, 4), 0);
  EXPECT_TRUE(stream.eof());
}
