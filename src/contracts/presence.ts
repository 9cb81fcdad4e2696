import * as z from "zod/mini";
import { checked, IdString, oneOf, trimmedText } from "./fields";

export const PresenceStatus = oneOf(["active", "away", "offline"]);
export type PresenceStatus = z.infer<typeof PresenceStatus>;

export const PresenceMap = z.object({ presence: z.record(IdString, PresenceStatus) });
export type PresenceMap = z.infer<typeof PresenceMap>;

/** The ids arrive as one text joined by commas and are read as a list without repeats. */
export const PresenceQuery = z.object({
  userIds: checked(
    z.pipe(
      trimmedText(1, 4096),
      z.transform((text) => [
        ...new Set(
          text
            .split(",")
            .map((id) => id.trim())
            .filter((id) => id !== ""),
        ),
      ]),
    ),
    z.refine((ids) => ids.length >= 1 && ids.length <= 100, "Between 1 and 100 user ids are required"),
  ),
});
export type PresenceQuery = z.infer<typeof PresenceQuery>;
