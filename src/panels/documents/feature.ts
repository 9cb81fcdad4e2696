import type { Feature } from "../../core/feature";
import { startDocumentSettings } from "./document-settings";

export const documents: Feature = { start: startDocumentSettings };
