import { useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { PinnedMessageCard } from "./PinnedMessageCard";
import type { Pins } from "./usePins";

interface PinnedMessagesProps {
  pins: Pins;
  canUnpin: boolean;
}

/** The pinned messages of a conversation, in full. */
export function PinnedMessages({ pins, canUnpin }: PinnedMessagesProps) {
  const t = useTranslate();
  const list = useRef<HTMLDivElement>(null);
  // The button that unpins a message goes with it.
  useKeptFocus(pins.isUnpinning, list);
  return (
    <div ref={list} tabIndex={-1}>
      <LoadState
        data={pins.rows}
        loading={t("고정된 메시지를 불러오는 중…")}
        shape="cards"
        empty={<EmptyState icon="pin" title={t("고정된 메시지가 없습니다.")} />}
      >
        {(rows) =>
          rows.map(({ message }) => (
            <PinnedMessageCard
              key={message.id}
              message={message}
              disabled={pins.isUnpinning}
              onUnpin={canUnpin ? pins.unpin : undefined}
            />
          ))
        }
      </LoadState>
    </div>
  );
}
