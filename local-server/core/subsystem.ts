import * as z from "zod/mini";
import type { Company, Person } from "./company";
import type { Route } from "./route";

/** Makes a colleague do something now. */
type Deed = (company: Company, person: Person, details: unknown) => void;

/** One part of the server. The list in `subsystems.ts` names them all, and nothing else does. */
export interface Subsystem {
  routes: readonly Route[];
  /** Fills a new company with what this subsystem knows of it, after those that stand before it in the list. */
  seed?(company: Company): void;
  /** Begins what goes on by itself, once everything is seeded. */
  start?(company: Company): void | Promise<void>;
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
