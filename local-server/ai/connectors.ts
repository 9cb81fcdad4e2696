import type { ExternalConnection, ExternalConnectorKind } from "../../src/contracts/ai/connectors";
import { ExternalConnectionList } from "../../src/contracts/ai/connectors";
import type { Person } from "../core/company";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/** The drives and mailboxes that a person has connected, one in each state. */
const connectionsOf = ownState(({ email }: Person): ExternalConnection[] => {
  const connection = (connector: ExternalConnectorKind, state: Partial<ExternalConnection>) => ({
    connector,
    available: true,
    connected: true,
    email,
    status: "connected" as const,
    rootCount: 0,
    documentCount: 0,
    lastSyncedAt: null,
    lastErrorCode: null,
    ...state,
  });
  return [
    connection("google_drive", {}),
    connection("gmail", { rootCount: 2, documentCount: 1284, lastSyncedAt: minutesAgo(7) }),
    connection("microsoft_drive", { status: "reauthorization_required", lastErrorCode: "TOKEN_EXPIRED" }),
    connection("outlook_mail", { connected: false, email: null, status: "disconnected" }),
  ];
});

export const connectorRoutes: readonly Route[] = [
  route("GET", "/ai/connectors/accounts", (call) =>
    call.answer(ExternalConnectionList, { connections: connectionsOf(call.person) }),
  ),
];
