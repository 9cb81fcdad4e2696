/** An answer outside the 2xx range, thrown wherever a rule is broken and written out as an error envelope. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    /** Korean wherever clients show it as it is. */
    message: string,
    /** The same for people who read English. */
    readonly english = message,
  ) {
    super(message);
  }
}

/** Passes on what a look-up gave, or answers 404. */
export function found<T>(value: T | undefined, what: string, code = "NOT_FOUND"): T {
  if (value === undefined) throw new Refusal(404, code, `찾을 수 없습니다: ${what}`, `${what} was not found`);
  return value;
}

export function forbidden(message: string, english?: string): Refusal {
  return new Refusal(403, "FORBIDDEN", message, english);
}

/** A mistake of this server or of a record, never of the person who asked: it must not pass unnoticed. */
export class ContractFault extends Error {}
