import type { ConsolePages } from "../frame/console-pages";

export const integrationPages: ConsolePages = {};
