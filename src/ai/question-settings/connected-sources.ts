import { getAiCalendarConnections } from "../../api/ai/calendar";
import { listAiConnectorAccounts } from "../../api/ai/connectors";
import { mailApi } from "../../api/mail";
import { isUnanswered } from "../../api/unanswered";
import type { AssistantQuestionRequest, PersonalSource } from "../../contracts/ai/assistant";
import type { ExternalConnection, ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { Guard } from "../../core/guard";
import { keysOf } from "../../lib/keys-of";
import { pause } from "../../lib/pause";
import { isAiFeatureEnabled } from "../ai-features";
import { readLeftOut, storeLeftOut, watchLeftOut } from "./left-out";
import { canReadDocuments, questionSettings } from "./settings";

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

const areOffered = ({ state }: Core): boolean =>
  isAiFeatureEnabled(state.team.aiSettings, "connector.connect");

export async function loadConnectedSources(core: Core): Promise<void> {
  if (!areOffered(core)) return;
  const areAnswered = await Promise.all([
    !canReadDocuments(core.state) || loadAccounts(core),
    loadPersonalSources(core),
  ]);
  if (areAnswered.every(Boolean)) connectedSources.patch(core, { isKnown: true });
}

/** A mailbox that does not answer keeps nobody from asking. */
const longestLookMs = 10_000;

/** What a question rests on that was asked before anybody knew what is connected; nothing where that is known. */
export function findSources(core: Core): Promise<UsedSources> | undefined {
  if (connectedSources.get(core).isKnown || !areOffered(core)) return undefined;
  const patience = pause(longestLookMs);
  return Promise.race([loadConnectedSources(core), patience]).then(() => listUsedSources(core));
}

/** The newest look counts. While nothing is known any does: a question may wait for an earlier one. */
function takeAnswer(core: Core, newest: Guard, change: () => void): void {
  const guard = connectedSources.get(core).isKnown ? newest : core.guards.workspace();
  guard.apply(change);
}

// A line that breaks for a moment disconnects nothing: what was known stays, and the next question still rests on it. Both
// tell whether there was an answer.

async function loadAccounts(core: Core): Promise<boolean> {
  const guard = core.guards.latest("assistant accounts");
  try {
    const accounts = await listAiConnectorAccounts();
    takeAnswer(core, guard, () => connectedSources.patch(core, { accounts, accountsFailed: false }));
    return true;
  } catch (failure) {
    const isLost = isUnanswered(failure);
    takeAnswer(core, guard, () =>
      connectedSources.patch(core, ({ accounts = [] }) => ({
        accounts: isLost ? accounts : [],
        accountsFailed: true,
      })),
    );
    return !isLost;
  }
}

const isConnected: Record<PersonalSource, (core: Core) => Promise<boolean>> = {
  async calendar({ state }) {
    if (!isAiFeatureEnabled(state.team.aiSettings, "calendar.read")) return false;
    return (await getAiCalendarConnections()).connections.some(({ status }) => status === "connected");
  },
  mail: async () => (await mailApi.accounts()).accounts.some(({ status }) => status === "ready"),
};

async function loadPersonalSources(core: Core): Promise<boolean> {
  const guard = core.guards.latest("assistant personal sources");
  const found = await Promise.all(
    keysOf(isConnected).map(async (source) => {
      const look = isConnected[source](core);
      const isThere = await look.catch((failure) => (isUnanswered(failure) ? undefined : false));
      return { source, isThere };
    }),
  );
  takeAnswer(core, guard, () =>
    connectedSources.patch(core, ({ personal: known }) => ({
      personal: found.flatMap(({ source, isThere = known.includes(source) }) => (isThere ? source : [])),
    })),
  );
  return found.every(({ isThere }) => isThere !== undefined);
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

/** Leaves out what has been taken out of the assistant's reach in any of the browser's windows; returns the way to stop. */
export function followLeftOut(core: Core): () => void {
  return watchLeftOut(core, ({ sources, documents }) => {
    connectedSources.patch(core, { switchedOff: sources });
    if (documents) questionSettings.patch(core, { documentMode: "messages" });
  });
}

/** What is known to be connected may have been switched off by an administrator since. */
export function listUsedSources(core: Core): UsedSources {
  const { accounts = [], personal, switchedOff } = connectedSources.get(core);
  if (!areOffered(core)) return { externalSources: [], personalSources: [] };
  const usable = canReadDocuments(core.state) ? accounts.filter(isUsable) : [];
  const connectors = new Set(usable.map(({ connector }) => connector));
  return {
    externalSources: [...connectors].filter((connector) => !switchedOff.includes(connector)),
    personalSources: personal.filter((source) => !switchedOff.includes(source)),
  };
}
