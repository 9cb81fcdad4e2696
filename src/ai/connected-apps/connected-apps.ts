import { getAiCalendarConnections } from "../../api/ai/calendar";
import { listAiConnectorAccounts } from "../../api/ai/connectors";
import { mailApi } from "../../api/mail";
import type { CalendarConnectionList } from "../../contracts/ai/calendar";
import type { ExternalConnection, ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { MailAccount } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { describeRefusal } from "../../lib/describe-refusal";

interface ConnectedApps {
  /** None until the first answer. */
  known: { connections: readonly ExternalConnection[]; calendars: CalendarConnectionList } | undefined;
  /** The accounts of the person's own mail. */
  mailboxes: readonly MailAccount[];
  error: string | undefined;
}

export const connectedApps = new FeatureState<ConnectedApps>(() => ({
  known: undefined,
  mailboxes: [],
  error: undefined,
}));

/** The connector that can read an account of the person's mail without a second sign-in: `MailboxChoice` offers that. */
export const mailboxConnectors: Readonly<Record<MailAccount["provider"], "gmail" | undefined>> = {
  google: "gmail",
  imap: undefined,
};

/** Asks how all accounts stand; what is on screen stays until there is something newer. */
export async function loadConnectedApps(core: Core): Promise<void> {
  const guard = core.guards.latest("connected apps");
  try {
    const [connections, calendars, mail] = await Promise.all([
      listAiConnectorAccounts(),
      getAiCalendarConnections(),
      mailApi.accounts().catch(() => undefined),
    ]);
    const error = core.t("메일함 연결 상태를 확인하지 못했습니다. 잠시 후 다시 확인합니다.");
    guard.apply(() =>
      connectedApps.patch(core, {
        known: { connections, calendars },
        ...(mail ? { mailboxes: mail.accounts, error: undefined } : { error }),
      }),
    );
  } catch (failure) {
    const error = describeRefusal(failure, core.t("외부 자료 연결을 불러오지 못했습니다."));
    guard.apply(() => connectedApps.patch(core, { error }));
  }
}

/** What is said of a connector that the server does not know. */
export function findConnection(
  connections: readonly ExternalConnection[],
  connector: ExternalConnectorKind,
): ExternalConnection {
  return (
    connections.find((one) => one.connector === connector) ?? {
      connector,
      available: false,
      connected: false,
      email: null,
      status: "disconnected",
      rootCount: 0,
      documentCount: 0,
      lastSyncedAt: null,
      lastErrorCode: null,
    }
  );
}
