import * as z from "zod/mini";
import { areDistinct, checked, trimmedText } from "../fields";
import { IntegrationSettings } from "../policies";

export const IntegrationName = trimmedText(1, 80);
export const IntegrationDescription = trimmedText(0, 200);

export const IntegrationSettingsUpdate = checked(
  z.omit(IntegrationSettings, {
    canManage: true,
    updatedAt: true,
  }),
  z.refine(({ allowedInternalConnections: hosts }) => areDistinct(hosts), {
    path: ["allowedInternalConnections"],
    message: "Allowed hosts must be unique",
  }),
);
export type IntegrationSettingsUpdate = z.infer<typeof IntegrationSettingsUpdate>;
