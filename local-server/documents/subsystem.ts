import type { Subsystem } from "../core/subsystem";
import { startDocumentServer } from "./document-server";
import { documentRoutes } from "./documents";

/** Office documents in an editor of their own. */
export const documents: Subsystem = { routes: documentRoutes, start: startDocumentServer };
