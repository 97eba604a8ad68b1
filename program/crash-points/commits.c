// Preloaded into the game: keeps a copy of the small files beside the save, and of the cloud, as they were at each
// commit and after each rename.
#define _GNU_SOURCE
#include <dirent.h>
#include <dlfcn.h>
#include <fcntl.h>
#include <stdio.h>
#include <stdlib.h>
#include <string.h>
#include <sys/stat.h>
#include <unistd.h>

static int count;
static long walEnd;   // of what is whole in the log
static long pending;  // where the commit that is being written will end

static void copy(const char* from, const char* to) {
  char block[65536];
  ssize_t n;
  int in = open(from, O_RDONLY);
  if (in < 0) return;
  int out = open(to, O_WRONLY | O_CREAT | O_TRUNC, 0644);
  while ((n = read(in, block, sizeof block)) > 0)
    if (write(out, block, n) != n) abort();
  close(in);
  close(out);
}

static void note(void) {
  const char *data = getenv("CRASH_DATA"), *cloud = getenv("CRASH_CLOUD"), *notes = getenv("CRASH_NOTES");
  char folder[4096], from[8192], to[8192];
  snprintf(folder, sizeof folder, "%s/%05d.%ld", notes, count++, walEnd);
  mkdir(folder, 0755);
  DIR* files = opendir(data);
  for (struct dirent* file; files && (file = readdir(files));) {
    if (file->d_type != DT_REG || strstr(file->d_name, "preferences.db") || strstr(file->d_name, ".jsonl")) continue;
    snprintf(from, sizeof from, "%s/%s", data, file->d_name);
    snprintf(to, sizeof to, "%s/%s", folder, file->d_name);
    copy(from, to);
  }
  if (files) closedir(files);
  const char* parts[] = {"", "-wal", "-journal"};
  for (int i = 0; i < 3; ++i) {
    snprintf(from, sizeof from, "%s%s", cloud, parts[i]);
    snprintf(to, sizeof to, "%s/CLOUD%s", folder, parts[i]);
    copy(from, to);
  }
}

static int isLog(int fd) {
  char link[64], path[4096];
  snprintf(link, sizeof link, "/proc/self/fd/%d", fd);
  ssize_t n = readlink(link, path, sizeof path - 1);
  if (n < 0) return 0;
  path[n] = 0;
  return n > 18 && !strcmp(path + n - 18, "preferences.db-wal");
}

static void before(int fd, const void* bytes, size_t size, long at) {
  if (size != 24 || !isLog(fd)) return;
  const unsigned char* b = bytes;
  if (b[4] | b[5] | b[6] | b[7]) {
    note();
    pending = at + 24;
  }
}

static void after(int fd, size_t size, long at) {
  if (pending && at == pending && isLog(fd)) {
    walEnd = at + size;
    pending = 0;
    note();
  }
}

ssize_t pwrite64(int fd, const void* bytes, size_t size, off64_t at) {
  static ssize_t (*real)(int, const void*, size_t, off64_t);
  if (!real) real = dlsym(RTLD_NEXT, "pwrite64");
  before(fd, bytes, size, at);
  ssize_t done = real(fd, bytes, size, at);
  after(fd, size, at);
  return done;
}
ssize_t pwrite(int fd, const void* bytes, size_t size, off_t at) { return pwrite64(fd, bytes, size, at); }

// The log is never emptied, not even by a restart in place.
int sqlite3_busy_timeout(void* database, int milliseconds) {
  int (*real)(void*, int) = dlsym(RTLD_NEXT, "sqlite3_busy_timeout");
  int (*limit)(void*, int) = dlsym(RTLD_NEXT, "sqlite3_wal_autocheckpoint");
  limit(database, 0);
  return real(database, milliseconds);
}

int sqlite3_close(void* database) {
  int (*real)(void*) = dlsym(RTLD_NEXT, "sqlite3_close");
  int (*configure)(void*, int, ...) = dlsym(RTLD_NEXT, "sqlite3_db_config");
  if (database) configure(database, 1006, 1, NULL);  // SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE
  return real(database);
}

int rename(const char* from, const char* to) {
  static int (*real)(const char*, const char*);
  if (!real) real = dlsym(RTLD_NEXT, "rename");
  int done = real(from, to);
  const char* data = getenv("CRASH_DATA");
  if (!strncmp(to, data, strlen(data))) note();
  return done;
}
