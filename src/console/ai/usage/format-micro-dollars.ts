/** The smaller the amount, the more of its digits count. */
export function formatMicroDollars(amount: number): string {
  const dollars = amount / 1_000_000;
  const digits = dollars < 0.01 ? 6 : dollars < 1 ? 4 : 2;
  const options = { minimumFractionDigits: digits, maximumFractionDigits: digits };
  return `$${dollars.toLocaleString("en-US", options)}`;
}
