import "./ChannelSystemMessage.css";
import { useState } from "react";
import type { Message } from "../../contracts/messages";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { useMessageSettings } from "./MessageSettings";
import { describeChannelSystemEvent } from "./system-events";

/** A line about what happened in a channel. Its time tells the day as well while the keyboard is on it. */
export function ChannelSystemMessage({ message }: { message: Message }) {
  const { clock } = useMessageSettings();
  const t = useTranslate();
  const [hasFocus, setFocus] = useState(false);
  const moment = Date.parse(message.createdAt);
  const dateTime = dateTimeFormat("date-time", clock).format(moment);
  return (
    <p className="channel-system-message">
      {describeChannelSystemEvent(message, t)}{" "}
      <time
        dateTime={message.createdAt}
        title={dateTime}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the only way to the full date without a mouse
        tabIndex={0}
        onFocus={() => setFocus(true)}
        onBlur={() => setFocus(false)}
        onKeyDown={(event) => {
          if (event.key !== "Escape" || !hasFocus) return;
          event.preventDefault();
          setFocus(false);
        }}
      >
        {hasFocus ? dateTime : dateTimeFormat("time", clock).format(moment)}
      </time>
    </p>
  );
}
