/** Undoes everything when `work` throws. `run` executes a statement. */
export function inTransaction(run: (sql: string) => void, work: () => void) {
  run('BEGIN');
  try {
    work();
    run('COMMIT');
  } catch (error) {
    try {
      run('ROLLBACK');
    } catch {
      // Where it finds no room, SQLite has rolled back by itself; the first error is the one that tells why.
    }
    throw error;
  }
}
