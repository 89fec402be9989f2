/*
 * Reads the whole table package into memory in one go and hands that copy to a patch reader.
 */
#include "TablePackage.h"
#include "PackPatchReader.h"
#include "engine/base/Log.h"
#include <new>

std::function<std::string(const std::string& name)> findTablePackage;

static IReadResFile* readWhole(const char* path) {
  const ResPtr<IReadResFile> file(createReadFile(path));
  long size = file ? file->getSize() : 0;
  std::unique_ptr<char[]> bytes(new (std::nothrow) char[size]);
  // A missing file, lack of memory and a failed read all end as an empty memory file. The null
  // checks come first, as readAt() needs both.
  if (!file || !bytes || !readAt(*file, 0, bytes.get(), size)) size = 0;
  return createMemoryReadFile(bytes.release(), size, "tables.bin", true);
}

CPackPatchReader* ConstructZipPacket(const char* name) {
  const std::string path = findTablePackage ? findTablePackage(name) : name;
  engine::log("-----开始读取tables.bin, path = %s", path.c_str());
  const ResPtr<IReadResFile> file(readWhole(path.c_str()));
  engine::log("-----结束读取tables.bin");
  return new CPackPatchReader(file.get(), true, true);
}

bool DestroyZipPacket(CPackPatchReader* package) {
  return package && package->drop();
}
