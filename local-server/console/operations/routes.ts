import type { Route } from "../../core/route";
import { smtpRoutes } from "../smtp";
import { backupRoutes } from "./backups";
import { documentIndexRoutes } from "./document-index";
import { filePolicyRoutes } from "./file-policies";
import { fileStorageRoutes } from "./file-storage";
import { retentionRoutes } from "./retention";

/** What keeps the system running. */
export const operationsRoutes: readonly Route[] = [
  ...smtpRoutes,
  ...fileStorageRoutes,
  ...filePolicyRoutes,
  ...backupRoutes,
  ...retentionRoutes,
  ...documentIndexRoutes,
];
