/*
 * Sets the text limits for integrations and the body that saves their settings. The update drops
 * `canManage` and `updatedAt`, which are reported but not set by the caller, and refuses a list of
 * allowed hosts that repeats one, with the error on that field.
 */
import * as z from "zod/mini";
import { areDistinct, checked, trimmedText } from "../fields";
import { IntegrationSettings } from "../policies";

export const maxIntegrationNameLength = 80;
export const IntegrationName = trimmedText(1, maxIntegrationNameLength);

export const maxIntegrationDescriptionLength = 200;
export const IntegrationDescription = trimmedText(0, maxIntegrationDescriptionLength);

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
