import * as z from "zod/mini";
import type { Company, Person, Session } from "./company";
import type { Route } from "./route";

/** Makes a colleague do something now. */
type Deed = (company: Company, person: Person, details: unknown) => void;

export interface AnsweredRequest {
  method: string;
  /** The route's own path, with its parameters by name. */
  path: string;
  parameters: Readonly<Record<string, string>>;
  status: number;
}

/** One part of the server. The list in `subsystems.ts` names them all, and nothing else does. */
export interface Subsystem {
  routes: readonly Route[];
  /** Fills a new company with what this subsystem knows of it, after those that stand before it in the list. */
  seed?(company: Company): void;
  /** Begins what goes on by itself, once everything is seeded. */
  start?(company: Company): void | Promise<void>;
  /** Hears of every request to any subsystem, once it is answered. */
  onRequest?(company: Company, session: Session | undefined, request: AnsweredRequest): void;
  /** What colleagues can be told to do, by the word for it. */
  deeds?: Readonly<Record<string, Deed>>;
}

/** A deed that needs these details. */
export function deed<Details extends z.core.$ZodType>(
  details: Details,
  act: (company: Company, person: Person, details: z.output<Details>) => void,
): Deed {
  return (company, person, given) => act(company, person, z.parse(details, given));
}
