/*
 * Wraps a recursive pthread mutex and builds a polling reader-writer lock on a single atomic
 * counter. In the counter 0 is free, a positive number counts readers and -1 is a writer; apart
 * from ClearLock, it changes by compare-and-swap only.
 */
#include "Mutex.h"
#include "Assertion.h"
#include <cerrno>
#include <chrono>
#include <thread>

static int checked(int error, const char* operation) {
  if (!error) return 0;
  assertionFailed("false", __FILE__, __LINE__, operation);
  return -1;
}

Mutex::Mutex() {
  pthread_mutexattr_t recursive;
  pthread_mutexattr_init(&recursive);
  pthread_mutexattr_settype(&recursive, PTHREAD_MUTEX_RECURSIVE);
  checked(pthread_mutex_init(&m_mutex, &recursive), __func__);
  pthread_mutexattr_destroy(&recursive);
}

Mutex::~Mutex() {
  pthread_mutex_destroy(&m_mutex);
}

int Mutex::Lock() {
  return checked(pthread_mutex_lock(&m_mutex), __func__);
}

int Mutex::Unlock() {
  return checked(pthread_mutex_unlock(&m_mutex), __func__);
}

int Mutex::TryLock() {
  const int error = pthread_mutex_trylock(&m_mutex);
  // A busy lock is a normal answer and isn't reported.
  return error == EBUSY ? 1 : checked(error, __func__);
}

void SleepMS(unsigned long ms) {
  std::this_thread::sleep_for(std::chrono::milliseconds(ms));
}

bool CompareAndSwap(std::int32_t* value, std::int32_t expected, std::int32_t desired) {
  return __sync_bool_compare_and_swap(value, expected, desired);
}

void RwLock::ClearLock() {
  // Frees the lock whoever holds it; a holder's later unlock then fails its check.
  __atomic_store_n(&m_readLockCount, 0, __ATOMIC_SEQ_CST);
}

bool RwLock::ReadLock() {
  for (;;) {
    const std::int32_t readers = count();
    if (readers < 0) SleepMS(1);
    else if (CompareAndSwap(&m_readLockCount, readers, readers + 1)) return true;
  }
}

bool RwLock::ReadUnlock() {
  for (;;) {
    const std::int32_t readers = count();
    // Going below 0 would look like a writer and shut everybody out.
    if (readers <= 0) {
      assertionFailed("readLockCount > 0");
      return true;
    }
    if (CompareAndSwap(&m_readLockCount, readers, readers - 1)) return true;
  }
}

bool RwLock::TryWriteLock() {
  // Needs a count of exactly 0, so a thread that still has its own read lock can't get this one.
  return CompareAndSwap(&m_readLockCount, 0, -1);
}

bool RwLock::WriteLock() {
  while (!TryWriteLock()) SleepMS(1);
  return true;
}

bool RwLock::WriteUnlock() {
  if (!CompareAndSwap(&m_readLockCount, -1, 0)) assertionFailed("m_readLockCount == (int)~0U");
  return true;
}
