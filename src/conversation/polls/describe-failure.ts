/** The server's own words where there are any. */
export function describeFailure(failure: unknown, otherwise: string): string {
  return (failure instanceof Error && failure.message) || otherwise;
}
