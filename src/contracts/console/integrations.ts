import * as z from "zod";
import { areDistinct } from "../fields";
import { IntegrationSettings } from "../policies";

export const IntegrationName = z.string().trim().min(1).max(80);

export const IntegrationDescription = z.string().trim().max(200);

export const IntegrationSettingsUpdate = IntegrationSettings.omit({
  canManage: true,
  updatedAt: true,
}).refine(({ allowedInternalConnections: hosts }) => areDistinct(hosts), {
  path: ["allowedInternalConnections"],
  message: "Allowed hosts must be unique",
});
export type IntegrationSettingsUpdate = z.infer<typeof IntegrationSettingsUpdate>;
