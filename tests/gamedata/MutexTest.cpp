/*
 * Tries the two locks from several threads, as a lock that its own thread may take again cannot be
 * judged from that thread alone. RwLock is also unlocked without having been locked, which must
 * leave a log line and an unchanged state.
 */
#include "Mutex.h"
#include "engine/base/Log.h"
#include <gmock/gmock.h>
#include <thread>

// Gives 0 if the lock was free and 1 if it was held. The thread that took it must also release it,
// and join makes the result readable here.
static int tryFromAnotherThread(Mutex& mutex) {
  int result = -1;
  std::thread([&] {
    result = mutex.TryLock();
    if (result == 0) mutex.Unlock();
  }).join();
  return result;
}

TEST(Mutex, IsHeldUntilEveryLevelIsReleased) {
  Mutex mutex;
  {
    _CAutoLock<Mutex> outer(&mutex);
    { _CAutoLock<Mutex> inner(&mutex); }
    EXPECT_EQ(tryFromAnotherThread(mutex), 1);
  }
  EXPECT_EQ(tryFromAnotherThread(mutex), 0);
}

TEST(RwLock, ReadersShareAndAWriterIsAlone) {
  RwLock lock;
  int value = 0;
  std::thread threads[4];
  for (auto& thread : threads)
    thread = std::thread([&] {
      for (int i = 0; i < 200; ++i) {
        lock.WriteLock();
        ++value;
        lock.WriteUnlock();
        lock.ReadLock();
        // The thread's own read lock is enough to refuse the writer, so nothing has to be released
        // afterwards.
        EXPECT_FALSE(lock.TryWriteLock());
        lock.ReadUnlock();
      }
    });
  for (auto& thread : threads) thread.join();
  EXPECT_EQ(value, 800);
}

TEST(RwLock, WrongUnlockIsLoggedAndChangesNothing) {
  std::string lines;
  engine::setLogSink([&](const std::string& line) { lines += line + "\n"; });
  RwLock lock;
  lock.ReadUnlock();
  lock.WriteUnlock();
  // The sink refers to the local string and must be gone before that string is.
  engine::setLogSink(nullptr);
  EXPECT_THAT(lines, testing::ContainsRegex("readLockCount > 0.*Mutex.cpp:.*\n.*m_readLockCount == .int.~0U"));
  EXPECT_TRUE(lock.TryWriteLock());
}
