import * as z from "zod/mini";
import { AssistantScope } from "../contracts/ai/assistant";
import { useSlice } from "../core/context";
import type { Core } from "../core/core";
import { FeatureState, useFeatureState } from "../core/feature-state";
import { isDirectMessage } from "../core/navigation/view";
import { parseJson } from "../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../lib/storage";

const closed = { open: false, scope: "channel" } as const;
const StoredPanel = z.catch(
  z.object({
    open: z.catch(z.boolean(), closed.open),
    scope: z.catch(AssistantScope, closed.scope),
  }),
  closed,
);
type StoredPanel = z.infer<typeof StoredPanel>;

const storageKey = (userId: string) => `pellora-ai-assistant-panel:${userId}`;

/** How the person left the assistant in this browser. */
export function readStoredPanel({ userId }: Pick<Core, "userId">): StoredPanel {
  return StoredPanel.parse(parseJson(readStorageItem("persistent", storageKey(userId))));
}

/** Stores what the person has changed, and nothing that another window knows better. */
export function storePanel(core: Pick<Core, "userId">, change: Partial<StoredPanel>): void {
  const panel = { ...readStoredPanel(core), ...change };
  writeStorageItem("persistent", storageKey(core.userId), JSON.stringify(panel));
}

/** How far questions are to reach, as the person chose it last. */
export const chosenScope = new FeatureState<{ scope: AssistantScope }>((core) => ({
  scope: readStoredPanel(core).scope,
}));

/** A scope that the open conversation does not have means that conversation alone. */
function fitScope(scope: AssistantScope, isDirect: boolean): AssistantScope {
  return isDirect === (scope === "direct_all") ? scope : "channel";
}

export function getAssistantScope(core: Core): AssistantScope {
  return fitScope(chosenScope.get(core).scope, isDirectMessage(core.state.view));
}

export function useAssistantScope(): AssistantScope {
  const scope = useFeatureState(chosenScope, (state) => state.scope);
  return fitScope(
    scope,
    useSlice(({ view }) => isDirectMessage(view)),
  );
}
