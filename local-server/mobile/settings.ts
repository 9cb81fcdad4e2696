/*
 * Keeps the settings for mobile apps per company and offers them to administrators under one path.
 */
import { MobileSettings, MobileSettingsUpdate } from "../../src/contracts/console/mobile";
import type { Company } from "../core/company";
import { companySettings } from "../core/settings";

/** Whether apps may sign in, and what they find when they may. */
export const mobileSettings = companySettings({
  path: "/admin/mobile",
  record: MobileSettings,
  method: "PATCH",
  change: MobileSettingsUpdate,
  initial: {
    loginEnabled: true,
    infrastructureReady: true,
    authenticationMode: "development",
    mobileSyncReady: true,
    pushRelayReady: true,
  },
});

export function loseMobileInfrastructure(company: Company): void {
  // Changes the stored record itself, so the capabilities report token sign-in as off from the
  // next request on.
  mobileSettings.of(company).infrastructureReady = false;
}
