import * as z from "zod/mini";
import { parseJson } from "../../lib/parse-json";

const FrameMessage = z.object({ MessageId: z.enum(["UI_Close", "UI_Share"]) });

/** What a press on one of the editor's own buttons asks for; undefined for everything else that it says. */
export function readFrameMessage(data: unknown): "UI_Close" | "UI_Share" | undefined {
  return FrameMessage.safeParse(typeof data === "string" ? parseJson(data) : data).data?.MessageId;
}
