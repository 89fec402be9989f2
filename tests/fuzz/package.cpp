/*
 * Feeds arbitrary bytes to both archive readers and reads each entry that opens, so that bad
 * memory access or a wrong length stops the run.
 */
#include "PackPatchReader.h"
#include "ZipResReader.h"

template<class Reader> static void openAll(IReadResFile* file) {
  Reader reader(file, true, false);
  for (int i = 0; i < reader.getFileCount(); ++i) {
    const ResPtr<IReadResFile> entry(reader.openFile(reader.getFileInfo(i)->name.c_str()));
    if (!entry) continue;
    // Reads every byte, so that the sanitizer sees a block shorter than its size.
    std::string bytes(entry->getSize(), '\0');
    if (entry->read(&bytes[0], unsigned(bytes.size())) != int(bytes.size())) __builtin_trap();
  }
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, size_t size) {
  const ResPtr<IReadResFile> file(createMemoryReadFile(const_cast<std::uint8_t*>(data), long(size), "fuzz", false));
  openAll<CPackPatchReader>(file.get());
  // Both readers share the file, so the second must not start where the first stopped.
  file->seek(0);
  openAll<CZipResReader>(file.get());
  return 0;
}
