import type { CloudProvider } from "../../src/contracts/ai/connectors";
import type { CalendarConnectorInstallation } from "../../src/contracts/console/connectors";
import type { Company } from "../core/company";
import { ownState } from "../core/own-state";

const installation = (provider: CloudProvider, tenantId: string | null): CalendarConnectorInstallation => ({
  provider,
  enabled: true,
  calendarEnabled: true,
  driveEnabled: true,
  mailEnabled: true,
  clientId: `pellora-${provider}.haeon.example`,
  clientSecretConfigured: true,
  tenantId,
  allowedDomains: ["haeon.example"],
  redirectUri: `https://talk.haeon.example/api/v1/ai/calendar/${provider}/callback`,
  updatedAt: null,
});

/** The company's applications at the providers whose services people connect. */
export const installationsOf = ownState((_: Company) => ({
  google: installation("google", null),
  microsoft: installation("microsoft", "organizations"),
}));
