import { useEffect, useEffectEvent, useState } from "react";
import * as z from "zod/mini";
import { Channel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import type { Core } from "../../core/core";
import { isOpenConversation } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { readLeft, storeLeft } from "../../lib/left-words";
import { confirmDiscard } from "../../ui/unsaved-text";
import { useAction } from "../../ui/useAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import type { ChannelEditField } from "../channels/channel-details";
import { saveChannelDetails } from "../channels/channels";

const Edit = z.object({
  field: z.enum(["displayName", "purpose", "header"]),
  text: z.string(),
  /** The channel as it was then: whoever has typed nothing takes back nothing of what others have saved since. */
  found: Channel,
});
type Edit = z.infer<typeof Edit>;

const storageKey = ({ accountKey }: Core) => `pellora:channel-details:${accountKey}`;

/** Keeps what was being written when something else took the channel's place. */
const writeLeft = (core: Core, channelId: string, edit?: Edit) =>
  storeLeft(storageKey(core), channelId, edit);

/** One detail of a channel being written in its place. What was typed stays until it is saved. */
export function useDetailEdit(channel: Channel) {
  const core = useCore();
  const t = useTranslate();
  const { id } = channel;
  const [edit, setEdit] = useState(() => readLeft(storageKey(core), Edit)[id]);
  const [isChosen, setChosen] = useState(false);
  const keep = () => {
    // Whoever closes the panel itself has been asked.
    if (isWritten && !isOpenConversation(core.state.view, id)) writeLeft(core, id, edit);
  };
  const nameOnceLeft = useNamingOnceLeft(channel.displayName);
  const { run, busy, error, setError } = useAction(
    async () => {
      if (!edit) return;
      await saveChannelDetails(core, edit.found, { [edit.field]: edit.text.trim() }).catch((failure) => {
        keep();
        throw failure;
      });
      // Whoever has gone on typing meanwhile keeps the field.
      setEdit((current) => (current === edit ? undefined : current));
    },
    () => nameOnceLeft(t("채널 정보를 저장하지 못했습니다.")),
  );
  const isWritten = edit !== undefined && edit.text !== edit.found[edit.field];
  // What is being saved comes back only if it fails.
  const leave = useEffectEvent(() => {
    if (!busy) keep();
  });
  useEffect(() => {
    writeLeft(core, id);
    return () => leave();
  }, [core, id]);
  return {
    ...edit,
    /** Something would be lost with the panel, whichever view it shows. */
    isWritten,
    isSaving: busy,
    error,
    /** Whether the person has just pressed it. What was left waits for a press: they may have come to write a message. */
    isChosen,
    open(field: ChannelEditField) {
      // There is one at a time, and what is written in the other goes with it.
      if (isWritten && !confirmDiscard(t)) return;
      setError(undefined);
      setChosen(true);
      setEdit({ field, text: channel[field], found: channel });
    },
    write: (text: string) => setEdit((now) => now && { ...now, text }),
    save: () => void run(),
  };
}

export type DetailEdit = ReturnType<typeof useDetailEdit>;
