import type { Route } from "../../core/route";
import { smtpRoutes } from "../smtp";
import { filePolicyRoutes } from "./file-policies";
import { fileStorageRoutes } from "./file-storage";

/** What keeps the system running. */
export const operationsRoutes: readonly Route[] = [...smtpRoutes, ...fileStorageRoutes, ...filePolicyRoutes];
