import { getAiCalendarConnections } from "../../api/ai/calendar";
import { listAiConnectorAccounts } from "../../api/ai/connectors";
import { mailApi } from "../../api/mail";
import type { AssistantQuestionRequest, PersonalSource } from "../../contracts/ai/assistant";
import type { ExternalConnection, ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { keysOf } from "../../lib/keys-of";
import { isAiFeatureEnabled } from "../ai-features";
import { readLeftOut, storeLeftOut } from "./left-out";
import { canReadDocuments } from "./settings";

export type UsedSources = Pick<AssistantQuestionRequest, "externalSources" | "personalSources">;

interface ConnectedSources {
  /** None until the first answer. */
  accounts: readonly ExternalConnection[] | undefined;
  accountsFailed: boolean;
  personal: readonly PersonalSource[];
  /** Whether it is known by now what is connected. */
  isKnown: boolean;
  switchedOff: readonly (ExternalConnectorKind | PersonalSource)[];
}

/** The person's accounts outside of the conversations, from which an answer may draw. */
export const connectedSources = new FeatureState<ConnectedSources>((core) => ({
  accounts: undefined,
  accountsFailed: false,
  personal: [],
  isKnown: false,
  switchedOff: readLeftOut(core).sources,
}));

export async function loadConnectedSources(core: Core): Promise<void> {
  const { aiSettings } = core.state.team;
  if (!isAiFeatureEnabled(aiSettings, "connector.connect")) return;
  await Promise.all([canReadDocuments(core.state) && loadAccounts(core), loadPersonalSources(core)]);
  connectedSources.patch(core, { isKnown: true });
}

/** A mailbox that does not answer keeps nobody from asking. */
const longestLookMs = 10_000;

/** What a question rests on that was asked before anybody knew what is connected; nothing where that is known. */
export function findSources(core: Core): Promise<UsedSources> | undefined {
  const isOffered = isAiFeatureEnabled(core.state.team.aiSettings, "connector.connect");
  if (connectedSources.get(core).isKnown || !isOffered) return undefined;
  const patience = new Promise((resolve) => setTimeout(resolve, longestLookMs));
  return Promise.race([loadConnectedSources(core), patience]).then(() => listUsedSources(core));
}

async function loadAccounts(core: Core): Promise<void> {
  const guard = core.guards.latest("assistant accounts");
  try {
    const accounts = await listAiConnectorAccounts();
    guard.apply(() => connectedSources.patch(core, { accounts, accountsFailed: false }));
  } catch {
    guard.apply(() => connectedSources.patch(core, { accounts: [], accountsFailed: true }));
  }
}

async function loadPersonalSources(core: Core): Promise<void> {
  const guard = core.guards.latest("assistant personal sources");
  const canReadCalendar = isAiFeatureEnabled(core.state.team.aiSettings, "calendar.read");
  const [calendars, mailboxes] = await Promise.allSettled([getAiCalendarConnections(), mailApi.accounts()]);
  const hasCalendar =
    canReadCalendar &&
    calendars.status === "fulfilled" &&
    calendars.value.connections.some(({ status }) => status === "connected");
  const hasMail =
    mailboxes.status === "fulfilled" && mailboxes.value.accounts.some(({ status }) => status === "ready");
  const isAvailable = { calendar: hasCalendar, mail: hasMail };
  const personal = keysOf(isAvailable).filter((source) => isAvailable[source]);
  guard.apply(() => connectedSources.patch(core, { personal }));
}

/** Whether an account can answer: a drive without indexed folders is searched at the moment of the question. */
export function isUsable({ connected, status, connector, rootCount }: ExternalConnection): boolean {
  return connected && status === "connected" && (connector === "google_drive" || rootCount > 0);
}

export function toggleSource(core: Core, source: ExternalConnectorKind | PersonalSource): void {
  connectedSources.patch(core, ({ switchedOff }) => ({
    switchedOff: switchedOff.includes(source)
      ? switchedOff.filter((one) => one !== source)
      : [...switchedOff, source],
  }));
  storeLeftOut(core, { sources: [...connectedSources.get(core).switchedOff] });
}

export function listUsedSources(core: Core): UsedSources {
  const { accounts = [], personal, switchedOff } = connectedSources.get(core);
  const connectors = new Set(accounts.filter(isUsable).map(({ connector }) => connector));
  return {
    externalSources: [...connectors].filter((connector) => !switchedOff.includes(connector)),
    personalSources: personal.filter((source) => !switchedOff.includes(source)),
  };
}
