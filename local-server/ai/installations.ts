import type { CloudProvider } from "../../src/contracts/ai/connectors";
import type { CalendarConnectorInstallation } from "../../src/contracts/console/connectors";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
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

/** Refuses to connect a service that an administrator has switched off since the person's page was opened. */
export function needService(isOffered: boolean): void {
  if (isOffered) return;
  throw new Refusal(
    403,
    "CONNECTOR_SWITCHED_OFF",
    "관리자가 이 서비스의 연결을 껐습니다.",
    "An administrator has switched connections to this service off.",
  );
}
