/** Nobody waits at the door for long: undefined when the answer takes more than a few seconds. */
export function patiently<T>(answer: Promise<T>, ms = 4000): Promise<T | undefined> {
  return Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, ms))]);
}
