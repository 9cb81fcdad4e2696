import { useState } from "react";
import type { Channel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { confirmDiscard } from "../../ui/unsaved-text";
import { useAction } from "../../ui/useAction";
import type { ChannelEditField } from "../channels/channel-details";
import { saveChannelDetails } from "../channels/channels";

interface Edit {
  readonly field: ChannelEditField;
  readonly text: string;
  /** The channel as it was then: whoever has typed nothing takes back nothing of what others have saved since. */
  readonly found: Channel;
}

/** One detail of a channel being written in its place. What was typed stays until it is saved. */
export function useDetailEdit(channel: Channel) {
  const core = useCore();
  const t = useTranslate();
  const [edit, setEdit] = useState<Edit>();
  const { run, busy, error, setError } = useAction(
    async () => {
      if (!edit) return;
      await saveChannelDetails(core, edit.found, { [edit.field]: edit.text.trim() });
      // Whoever has gone on typing meanwhile keeps the field.
      setEdit((current) => (current === edit ? undefined : current));
    },
    () => t("채널 정보를 저장하지 못했습니다."),
  );
  const isWritten = edit !== undefined && edit.text !== edit.found[edit.field];
  return {
    ...edit,
    /** Something would be lost with the panel, whichever view it shows. */
    isWritten,
    isSaving: busy,
    error,
    open(field: ChannelEditField) {
      // There is one at a time, and what is written in the other goes with it.
      if (isWritten && !confirmDiscard(t)) return;
      setError(undefined);
      setEdit({ field, text: channel[field], found: channel });
    },
    write: (text: string) => setEdit((now) => now && { ...now, text }),
    save: () => void run(),
  };
}

export type DetailEdit = ReturnType<typeof useDetailEdit>;
