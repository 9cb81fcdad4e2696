import { readStorageItem, writeStorageItem } from "../../lib/storage";
import type { Core } from "../core";
import { watch } from "../watch";

const lastChannelKey = (userId: string) => `pellora-last-channel:${userId}`;

/** The channel that the person had open last in this browser. */
export function readLastChannel(userId: string): string | undefined {
  return readStorageItem("persistent", lastChannelKey(userId));
}

export function startRememberingChannel(core: Core): () => void {
  const remember = () => {
    const { conversation } = core.state.view;
    if (conversation?.kind === "channel") {
      writeStorageItem("persistent", lastChannelKey(core.userId), conversation.id);
    }
  };
  remember();
  return watch(core, ({ view }) => view.conversation, remember);
}
