import type { ComponentProps } from "react";
import { maxChannelIdLength } from "../contracts/conversations";
import { TextField } from "./TextField";

/** What of a typed text can stand in a channel's ID. */
function normalizeChannelId(text: string): string {
  return text.toLowerCase().replace(/[^a-z0-9_-]/g, "");
}

/** The field of a channel's ID: it takes only what an ID may hold, and its form waits for a valid first character. */
export function ChannelIdField({ onChange, ...field }: ComponentProps<typeof TextField>) {
  return (
    <TextField
      {...field}
      maxLength={maxChannelIdLength}
      pattern="[a-z0-9][a-z0-9_\-]*"
      autoCapitalize="none"
      spellCheck={false}
      onChange={(text) => onChange(normalizeChannelId(text))}
    />
  );
}
