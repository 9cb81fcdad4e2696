/*
 * Manages the drives and mailboxes that a person connects and the folders copied from them. A
 * connection opens through a consent page or, for Gmail, through an account already in the
 * mailbox; folders are then added as roots and synchronized in the background. All routes work on
 * one list of connections per person and change its objects in place, so background work and later
 * requests see the same state. Counts are worked out from the roots when the connections are
 * listed.
 */
import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import * as z from "zod/mini";
import {
  AuthorizationUrl,
  ConnectorFolderPage,
  ConnectorFolderQuery,
  ConnectorSyncRoot,
  ConnectorSyncRootCreate,
  ConnectorSyncRootList,
  type ExternalConnection,
  ExternalConnectionList,
  ExternalConnectorKind,
} from "../../src/contracts/ai/connectors";
import type { Company, Person } from "../core/company";
import { createConsent } from "../core/consent";
import { found, Refusal } from "../core/errors";
import { contains } from "../core/lists";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { sayTo } from "../core/say-to";
import { mailboxOf } from "../mail/mailbox";
import { needService } from "./installations";

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/** What can be indexed, by the id of its folder. */
const folders: Readonly<Record<ExternalConnectorKind, readonly string[]>> = {
  google_drive: ["제품 기획", "2.4 출시 자료", "디자인 시안 보관함", "인사 · 채용", "주간 보고서 모음"],
  microsoft_drive: ["영업 제안서", "계약서 원본", "재무 보고"],
  gmail: ["받은편지함", "보낸편지함", "고객 문의", "워크숍", "청구서"],
  outlook_mail: ["받은 편지함", "보낸 항목", "프로젝트 메일"],
};

/**
 * Mail differs from drives in two ways: its roots have a window of days, and fewer of them are
 * allowed.
 */
const isMail = (connector: ExternalConnectorKind) => connector === "gmail" || connector === "outlook_mail";

/**
 * The counts and sync time inside `connection` are only starting values; `describe` replaces them
 * with what the roots add up to.
 */
interface Connected {
  connection: ExternalConnection;
  roots: ConnectorSyncRoot[];
}

/**
 * `index` is the folder's position in `folders` and becomes its `externalId`. A position without a
 * folder gives an empty name, which the adding route takes as not found. `state` is spread last,
 * so it overrides the defaults.
 */
function newRoot(
  connector: ExternalConnectorKind,
  index: number,
  state: Partial<ConnectorSyncRoot>,
): ConnectorSyncRoot {
  return {
    id: randomUUID(),
    connector,
    externalId: String(index),
    name: folders[connector][index] ?? "",
    status: "queued",
    documentCount: 0,
    lastSyncedAt: null,
    lastErrorCode: null,
    windowDays: isMail(connector) ? 30 : null,
    createdAt: minutesAgo(0),
    ...state,
  };
}

/** The drives and mailboxes that a person has connected, one in each state. */
export const connectorsOf = ownState(({ email }: Person): Connected[] => {
  // Builds a healthy connection by default; `state` then turns it into one that has expired or was
  // disconnected.
  const connected = (
    connector: ExternalConnectorKind,
    roots: ConnectorSyncRoot[] = [],
    state: Partial<ExternalConnection> = {},
  ): Connected => ({
    connection: {
      connector,
      available: true,
      connected: true,
      email,
      status: "connected",
      rootCount: 0,
      documentCount: 0,
      lastSyncedAt: null,
      lastErrorCode: null,
      ...state,
    },
    roots,
  });
  const lastSyncedAt = minutesAgo(7);
  const ready = { status: "ready", lastSyncedAt, createdAt: minutesAgo(20_000) } as const;
  return [
    connected("google_drive"),
    connected("gmail", [
      newRoot("gmail", 0, { ...ready, documentCount: 1240, windowDays: 90 }),
      newRoot("gmail", 2, { ...ready, status: "error", documentCount: 44, lastErrorCode: "RATE_LIMITED" }),
    ]),
    connected("microsoft_drive", [], { status: "reauthorization_required", lastErrorCode: "TOKEN_EXPIRED" }),
    connected("outlook_mail", [], { connected: false, email: null, status: "disconnected" }),
  ];
});

/** The connection with what its folders come to. */
function describe({ connection, roots }: Connected): ExternalConnection {
  // Roots that were never synchronized are left out. The times share one ISO format in UTC, so
  // sorting them as text sorts them by time and the last is the latest. The two Gmail roots at the
  // start give a `rootCount` of 2 and 1240 + 44 = 1284 documents.
  const syncedAt = roots.flatMap(({ lastSyncedAt }) => lastSyncedAt ?? []).toSorted();
  return {
    ...connection,
    rootCount: roots.length,
    documentCount: roots.reduce((sum, { documentCount }) => sum + documentCount, 0),
    lastSyncedAt: syncedAt.at(-1) ?? null,
  };
}

/**
 * Returns the stored object, not a copy, so callers can change it directly. A name that is no
 * known connector fails in the parse, before the search.
 */
function connectorNamed(person: Person, name: string): Connected {
  const kind = z.parse(ExternalConnectorKind, name);
  return found(
    connectorsOf(person).find(({ connection }) => connection.connector === kind),
    "Connector",
  );
}

/** What was copied goes along. */
export function disconnect(connected: Connected): void {
  // The list is replaced, so a copy still under way finishes on its own root object, which is no
  // longer listed.
  connected.roots = [];
  const nothing = { connected: false, status: "disconnected", email: null, mailboxAccountId: null };
  // The connection object stays in the list as disconnected, so it can be found and connected
  // again later.
  Object.assign(connected.connection, nothing, { lastErrorCode: null });
}

/** Copies a folder in steps that take their time. */
function synchronize(company: Company, root: ConnectorSyncRoot): void {
  // Set before the background work starts, so the response to the same request already shows the
  // folder as queued and without its old error.
  root.status = "queued";
  root.lastErrorCode = null;
  company.inBackground(async () => {
    await company.pause(1500);
    root.status = "syncing";
    await company.pause(3500);
    // The count grows with each run by 12 plus three for each character of the name: a new "워크숍"
    // folder, three characters long, gets 12 + 9 = 21 documents, and 42 after a second run.
    const documentCount = root.documentCount + 12 + root.name.length * 3;
    Object.assign(root, { status: "ready", lastSyncedAt: company.now(), documentCount });
  });
}

const consent = createConsent<ExternalConnectorKind>({
  path: "/ai/connectors/consent",
  ask(person) {
    const { email } = person;
    return html`<h1>${sayTo(person, "자료 읽기 권한", "Access to your files")}</h1>
      <p>${sayTo(person, `내 자료(${email})를 읽을 수 있게 할까요?`, `May your files (${email}) be read?`)}</p>
      <form method="post"><button>${sayTo(person, "허용", "Allow")}</button></form>`;
  },
  // Only the connection changes and the roots stay, so renewing an expired permission keeps the
  // folders chosen before. It also clears the old error.
  accept(call, person, connector) {
    const given = { connected: true, status: "connected", email: person.email, lastErrorCode: null };
    Object.assign(connectorNamed(person, connector).connection, given);
    return call.http.redirect(`/?connector=${connector}`, 303);
  },
});

const MailboxRequest = z.object({ accountId: z.uuid() });
const root = "/ai/connectors/:connector/roots";

export const connectorRoutes: readonly Route[] = [
  route("GET", "/ai/connectors/accounts", (call) =>
    call.answer(ExternalConnectionList, { connections: connectorsOf(call.person).map(describe) }),
  ),
  route("POST", "/ai/connectors/:connector/oauth/start", (call) => {
    const { connector, available } = connectorNamed(call.person, call.param("connector")).connection;
    needService(available);
    return call.answer(AuthorizationUrl, { authorizationUrl: consent.addressFor(call, connector) });
  }),
  ...consent.routes,
  route("POST", "/ai/connectors/gmail/mailbox", async (call) => {
    // Connects Gmail without a consent page, because the account must already be one of the
    // person's own mail accounts. Its id is noted on the connection until `disconnect` clears it.
    const { accountId } = await call.body(MailboxRequest);
    const account = found(
      mailboxOf(call.person).accounts.find(({ id }) => id === accountId),
      "Mail account",
    );
    const given = { connected: true, status: "connected", email: account.email, mailboxAccountId: accountId };
    Object.assign(connectorNamed(call.person, "gmail").connection, given);
    return call.done();
  }),
  route("DELETE", "/ai/connectors/:connector", (call) => {
    disconnect(connectorNamed(call.person, call.param("connector")));
    return call.done();
  }),
  route("GET", "/ai/connectors/:connector/folders", (call) => {
    const { connector } = connectorNamed(call.person, call.param("connector")).connection;
    const { q } = call.query(ConnectorFolderQuery);
    // Ids are given before the search filters the names, so they remain valid for adding a root:
    // searching Gmail for "워크숍" returns the id "3", not "0".
    const all = folders[connector].map((name, index) => ({ id: String(index), name }));
    return call.answer(ConnectorFolderPage, {
      folders: all.filter(({ name }) => contains(name, q)),
      nextPageToken: null,
    });
  }),
  route("GET", root, (call) =>
    call.answer(ConnectorSyncRootList, { roots: connectorNamed(call.person, call.param("connector")).roots }),
  ),
  route("POST", root, async (call) => {
    const connected = connectorNamed(call.person, call.param("connector"));
    const { connector } = connected.connection;
    const { folderId, windowDays } = await call.body(ConnectorSyncRootCreate);
    const known = connected.roots.find(({ externalId }) => externalId === folderId);
    // Adding a folder twice returns the existing root and starts no new copy. This comes before
    // the limit, so it also works when the list is full.
    if (known) return call.answer(ConnectorSyncRoot, known);
    // Ten folders for a mailbox, a hundred for a drive; the tenth mail folder is still accepted
    // and the eleventh refused.
    if (connected.roots.length >= (isMail(connector) ? 10 : 100)) {
      throw new Refusal(
        409,
        "CONNECTOR_ROOT_LIMIT",
        "더 이상 추가할 수 없습니다. 쓰지 않는 범위를 먼저 삭제해 주세요.",
        "No more can be added. Delete what you do not use first.",
      );
    }
    // A drive ignores `windowDays` and keeps null. An id that is not a number becomes NaN, matches
    // no folder and ends in the refusal below.
    const added = newRoot(connector, Number(folderId), isMail(connector) ? { windowDays } : {});
    if (added.name === "")
      throw new Refusal(404, "NOT_FOUND", "폴더를 찾을 수 없습니다.", "This folder was not found.");
    // Added only after the name was checked, so an unknown folder leaves no root behind. The
    // newest stands first.
    connected.roots.unshift(added);
    synchronize(call.company, added);
    return call.answer(ConnectorSyncRoot, added);
  }),
  route("POST", `${root}/:rootId/sync`, (call) => {
    const { roots } = connectorNamed(call.person, call.param("connector"));
    // Starts the copy and answers at once; the client sees the progress by reading the roots
    // again.
    synchronize(call.company, call.pick(roots, "rootId"));
    return call.done();
  }),
  route("DELETE", `${root}/:rootId`, (call) => {
    const { roots } = connectorNamed(call.person, call.param("connector"));
    // Removes the root from the stored list itself, so `pick` has to return the same object that
    // the list holds.
    roots.splice(roots.indexOf(call.pick(roots, "rootId")), 1);
    return call.done();
  }),
];
