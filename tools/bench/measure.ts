/** Prints how long `work` took, as one line. */
export function measure<T>(label: string, work: () => T) {
  const start = performance.now();
  const result = work();
  process.stdout.write(`${label}: ${(performance.now() - start).toFixed(1)} ms\n`);
  return result;
}
