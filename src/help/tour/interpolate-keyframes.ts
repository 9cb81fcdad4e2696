/** Where a value stands between its breakpoints: the outputs at them, joined by straight lines and held at both ends. */
export function interpolateKeyframes(
  value: number,
  inputs: readonly number[],
  outputs: readonly number[],
): number {
  const next = inputs.findIndex((input) => value <= input);
  const after = outputs.at(next) ?? 0;
  const from = inputs[next - 1];
  const to = inputs[next];
  const before = outputs[next - 1];
  if (from === undefined || to === undefined || before === undefined) return after;
  return before + ((value - from) / (to - from)) * (after - before);
}
