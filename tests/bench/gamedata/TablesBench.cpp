/*
 * Measures how game tables load, how much memory they take and how fast a row is found. A package
 * of random tables is written once to a temporary file, with one table for each row type, and each
 * iteration of the loading benchmarks reads it into a new registry. Time and memory are given as
 * ratios, to bare inflating and to the bare size of the rows. The lookup benchmarks need no
 * package and fill a single table themselves.
 */
#include <benchmark/benchmark.h>
#include <chrono>
#include <filesystem>
#include <malloc.h>
#include <random>
#include "ByteBuffer.h"
#include "DatabaseMgr.h"
#include "PackPatchReader.h"
#include "PackageWriter.h"
#include "RowCodec.h"
#include "RowType.h"
#include "TablePackage.h"
#include "engine/base/Text.h"
#include "engine/base/WholeFile.h"
#include "ftable/zipftable.h"

static const int rowsPerTable = 910;  // 60,000 in all

// Small numbers and texts of 9 to 28 Chinese characters, as game tables hold them.
struct RandomValues {
  // A reference, so that all rows and tables draw from one sequence. A copy would give each row
  // the same values.
  std::mt19937& random;
  unsigned id;

  template<class Number> void operator()(const RowField& field, Number& value) const {
    // The number at offset 0 is the row's id, which the lookups need. The others get 0 to 999.
    value = Number(field.offset ? random() % 1000 : id);
  }
  void operator()(const RowField&, std::string& text) const {
    text.clear();
    // 9 plus 0 to 19 gives the 9 to 28 characters. The smaller of two draws favours the low ones:
    // about half of the characters come from the first 264 of 900, so some are much more frequent
    // than others, as in real text.
    for (unsigned left = 9 + random() % 20; left; --left)
      engine::appendUtf8(text, 0x4E00 + std::min(random() % 900, random() % 900));
  }
};

static std::string tableFile(const RowType& type, std::mt19937& random) {
  const std::string path = std::filesystem::temp_directory_path() / "bench_table.dbf";
  CFTable file;
  ByteBuffer bytes;
  void* row = type.create();
  // Encoded once before the file exists, because CreateFTable wants the size of a row. WriteEntry
  // gets only a pointer, so every later row must encode to this same size.
  encodeRow(type, row, bytes, file);
  file.CreateFTable(path.c_str(), rowsPerTable, unsigned(std::strlen(type.format)), bytes.size(), type.format);
  file.BeginWriteEntry();
  for (unsigned id = 1; id <= rowsPerTable; ++id) {
    type.forEachField(row, RandomValues{random, id});
    // The buffer is used for all rows and must be emptied, or contents() would still begin with
    // the row before.
    bytes.clear();
    encodeRow(type, row, bytes, file);
    file.WriteEntry(id, reinterpret_cast<const char*>(bytes.contents()));
  }
  type.destroy(row);
  file.EndWriteEntry();
  file.Close();
  std::string content;
  engine::readFile(path, content);
  std::filesystem::remove(path);
  return content;
}

// Filled by the first call of packagePath, and empty until then.
static std::vector<std::string> entries;

static const std::string& packagePath() {
  // A static local is set up only once, so all iterations and benchmarks share one package.
  static const std::string path = [] {
    std::mt19937 random(1);
    PackageWriter writer;
    forEachRowType([&](auto* type) {
      using Row = std::remove_pointer_t<decltype(type)>;
      const char* language = RowInfo<Row>::access == RowAccess::Text ? "_zh" : "";
      entries.push_back(std::string("tables/") + Row::GetTableName() + language + ".dbf");
      writer.add(entries.back(), tableFile(rowType<Row>, random));
    });
    const std::string path = std::filesystem::temp_directory_path() / "bench_tables.bin";
    writer.write(path);
    return path;
  }();
  return path;
}

static DatabaseMgr& newRegistry() {
  findTablePackage = [](const std::string&) { return packagePath(); };
  // The old instance goes first, so that each iteration loads into an empty registry and not on
  // top of the tables before.
  DatabaseMgr::deleteInstance();
  DatabaseMgr::newInstance();
  return DatabaseMgr::get();
}

template<class Work> static double secondsOf(Work&& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

static void loadAllTables(benchmark::State& state) {
  double inflating = 0, loading = 0, megabytes = 0;
  for (auto _ : state) {
    DatabaseMgr& tables = newRegistry();
    // Reset in each iteration, so that the counter gives the size of one pass, while the two times
    // add up over all passes.
    megabytes = 0;
    inflating += secondsOf([&] {
      for (const std::string& name : entries) {
        const ResPtr<IReadResFile> entry(s_tableZipReader->openFile(name.c_str()));
        megabytes += entry->getSize() / 1e6;
      }
    });
    bool loaded = false;
    const double seconds = secondsOf([&] {
      loaded = tables.LoadClientTables(0) && tables.LoadClientStringTables(LANG_CHINESE, 0);
    });
    if (!loaded) state.SkipWithError("tables did not load");
    loading += seconds;
    state.SetIterationTime(seconds);
  }
  state.SetLabel("goal: timesInflating at most 1.5");
  state.counters["timesInflating"] = loading / inflating;
  state.counters["megabytes"] = megabytes;
}
BENCHMARK(loadAllTables)->UseManualTime()->Unit(benchmark::kMillisecond)->MinTime(2);

struct TextRoom {
  std::size_t bytes = 0;
  template<class Number> void operator()(const RowField&, const Number&) {}
  // Short strings lie within the row and are part of sizeof(Row). Longer ones add their capacity
  // and the closing zero. At three bytes a character, even the shortest random text of 27 bytes
  // belongs to these.
  void operator()(const RowField&, const std::string& text) { bytes += text.capacity() > 15 ? text.capacity() + 1 : 0; }
};

static void memoryOfAllTables(benchmark::State& state) {
  for (auto _ : state) {
    DatabaseMgr& tables = newRegistry();
    const std::size_t before = mallinfo2().uordblks;
    tables.LoadClientTables(0);
    tables.LoadClientStringTables(LANG_CHINESE, 0);
    const std::size_t used = mallinfo2().uordblks - before;
    TextRoom texts;
    std::size_t rows = 0;
    forEachRowType([&](auto* type) {
      using Row = std::remove_pointer_t<decltype(type)>;
      // The ids 1 to rowsPerTable are just those that tableFile wrote, so each lookup finds a row.
      for (int id = 1; id <= rowsPerTable; ++id) forEachField(*tables.GetTable<Row>()->GetEntry(id), texts);
      rows += rowsPerTable * sizeof(Row);
    });
    state.SetLabel("goal: timesRows at most 2");
    // 1 would mean that the tables take no more than their rows and long texts. What lies above is
    // the cost of index and allocator.
    state.counters["timesRows"] = double(used) / double(rows + texts.bytes);
    state.counters["megabytes"] = used / 1e6;
  }
}
BENCHMARK(memoryOfAllTables)->Iterations(1);

template<bool byPosition> static void getEntry(benchmark::State& state) {
  CTableCache<Struct_Ninjaupgrade> table;
  Struct_Ninjaupgrade row;
  // The row's own id is the loop counter, which gives the ids 1 to n without gaps.
  for (row.m_id = 1; row.m_id <= state.range(0); ++row.m_id) table.AddEntry(&row);
  std::mt19937 random(1);
  for (auto _ : state) {
    const int n = int(random() % unsigned(state.range(0)));
    // Positions count from 0 and ids from 1, hence n + 1. Both variants draw a random number in
    // each iteration, so its cost is the same in both.
    benchmark::DoNotOptimize(byPosition ? table.GetEntryBySN(n, &row) : table.GetEntry(n + 1, &row));
  }
  state.SetLabel("goal: no slower with more rows");
}
BENCHMARK_TEMPLATE(getEntry, false)->Name("getEntryById")->RangeMultiplier(10)->Range(1000, 100000);
BENCHMARK_TEMPLATE(getEntry, true)->Name("getEntryByPosition")->RangeMultiplier(10)->Range(1000, 100000);
