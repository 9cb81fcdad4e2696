import { useStore } from "zustand";
import type { Attachment } from "../contracts/attachments";
import { useCore } from "./context";

/** What the features have to say of a file. */
export function FileNotes({ attachment }: { attachment: Attachment }) {
  return useStore(useCore().parts.store).map(({ fileNote: Note }, index) => {
    // biome-ignore lint/suspicious/noArrayIndexKey: a part that comes later takes the place of an empty one
    return Note && <Note key={index} attachment={attachment} />;
  });
}
