/*
 * Saves the integration settings and answers with them; the path lies under the workspace, not
 * under the admin routes.
 */
import type { IntegrationSettingsUpdate } from "../../contracts/console/integrations";
import { IntegrationSettings } from "../../contracts/policies";
import { patch } from "../request";

export const updateIntegrationSettings = (settings: IntegrationSettingsUpdate) =>
  patch(IntegrationSettings, "/api/v1/workspace/integration-settings", settings);
