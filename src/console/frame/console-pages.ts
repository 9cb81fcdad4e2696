import type { ComponentType } from "react";
import type { ConsoleSection } from "../../lib/routes";

/** A folder's pages by their sections; each is fetched when it is first opened. */
export type ConsolePages = Readonly<Partial<Record<ConsoleSection, ComponentType>>>;
