#pragma once
#include <cstdint>
#include <pthread.h>

// Recursive lock.
class Mutex {
public:
  Mutex();
  virtual ~Mutex();
  Mutex(const Mutex&) = delete;
  Mutex& operator=(const Mutex&) = delete;

  int Lock();     // 0, or -1 on failure
  int Unlock();   // the same
  int TryLock();  // 0 when taken, 1 when another thread holds it, -1 on failure
  void Acquire() { Lock(); }
  void Release() { Unlock(); }

private:
  pthread_mutex_t m_mutex;
};

// Holds a lock for the length of a scope.
template<class Lock> class _CAutoLock {
public:
  explicit _CAutoLock(Lock* lock) : m_lock(lock) { m_lock->Acquire(); }
  ~_CAutoLock() { m_lock->Release(); }
  _CAutoLock(const _CAutoLock&) = delete;
  _CAutoLock& operator=(const _CAutoLock&) = delete;

private:
  Lock* m_lock;
};

void SleepMS(unsigned long ms);
bool CompareAndSwap(std::int32_t* value, std::int32_t expected, std::int32_t desired);

// Many readers or one writer; waits in steps of 1 ms. Steady readers can keep a writer out.
class RwLock {
public:
  void ClearLock();
  bool ReadLock();
  bool ReadUnlock();
  bool WriteLock();
  bool TryWriteLock();
  bool WriteUnlock();

private:
  std::int32_t count() const { return __atomic_load_n(&m_readLockCount, __ATOMIC_SEQ_CST); }

  std::int32_t m_readLockCount = 0;  // readers, or -1 for a writer
};
