/*
 * Joins the page maps of the console's areas into one lookup from section to page component.
 */
import { aiPages } from "../ai/pages";
import { connectionPages } from "../connections/pages";
import { integrationPages } from "../integrations/pages";
import { operationsPages } from "../operations/pages";
import { peoplePages } from "../people/pages";
import { reportingPages } from "../reporting/pages";
import { sitePages } from "../site/pages";
import type { ConsolePages } from "./console-pages";

/**
 * Where two maps name the same section, the later spread wins. Sections may be absent, so readers
 * check for undefined.
 */
export const consolePages: ConsolePages = {
  ...reportingPages,
  ...peoplePages,
  ...sitePages,
  ...integrationPages,
  ...aiPages,
  ...connectionPages,
  ...operationsPages,
};
