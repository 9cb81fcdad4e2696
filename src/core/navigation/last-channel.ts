import * as z from "zod/mini";
import { ConversationType } from "../../contracts/conversations";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import type { Core } from "../core";
import { watch } from "../watch";
import type { OpenConversation } from "./view";

const lastChannelKey = (userId: string) => `pellora-last-channel:${userId}`;

/** The channel that the person had open last in this browser. */
export function readLastChannel(userId: string): string | undefined {
  return readStorageItem("persistent", lastChannelKey(userId));
}

const openKey = (userId: string) => `pellora-open-conversation:${userId}`;
const StoredConversation = z.object({ id: z.string(), kind: ConversationType });

/** The conversation that was open in this tab before the page was loaded anew. */
export function readOpenConversation(userId: string): OpenConversation | undefined {
  return StoredConversation.safeParse(parseJson(readStorageItem("tab", openKey(userId)))).data;
}

export function startRememberingConversation(core: Core): () => void {
  const remember = () => {
    const { conversation } = core.state.view;
    writeStorageItem("tab", openKey(core.userId), JSON.stringify(conversation ?? null));
    if (conversation?.kind === "channel") {
      writeStorageItem("persistent", lastChannelKey(core.userId), conversation.id);
    }
  };
  remember();
  return watch(core, ({ view }) => view.conversation, remember);
}
