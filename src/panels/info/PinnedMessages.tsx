/*
 * Loads the pins when the view opens and lists them as cards. List and status live in pinState,
 * outside this component, which ResourceMenu reads too for its count. Retrying calls the same
 * loadPins as opening does, and unpinning goes through setMessagePinned.
 */
import { useEffect } from "react";
import type { Message } from "../../contracts/messages";
import { pinState } from "../../conversation/pins/pin-state";
import { loadPins, setMessagePinned } from "../../conversation/pins/pins";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { useActionLine } from "../../ui/useActionLine";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { PinnedMessageCard } from "./PinnedMessageCard";

/** The pinned messages of a conversation, in full. */
export function PinnedMessages({ canUnpin }: { canUnpin: boolean }) {
  const t = useTranslate();
  const core = useCore();
  // The list is passed on only at status loaded. Before that LoadState gets undefined, as an empty
  // array would claim that there are no pins.
  const { list, status } = useFeatureState(pinState, (state) => state);
  // Nothing tells of what others pin.
  useEffect(() => void loadPins(core), [core]);
  // Actions are keyed by message id, so isBusy(message.id) disables just the card concerned.
  const unpin = useActionLine(
    ({ id }: Message) => id,
    (message) => setMessagePinned(core, message, false),
    () => "",
  );
  // Called without an id, as no single message is meant here.
  useKeptFocus(unpin.isBusy());
  return (
    <div>
      <LoadState
        data={status === "loaded" ? list : undefined}
        error={status === "failed" ? t("고정된 메시지를 불러오지 못했습니다.") : undefined}
        onRetry={() => void loadPins(core)}
        loading={t("고정된 메시지를 불러오는 중…")}
        shape="cards"
        empty={<EmptyState icon="pin" title={t("고정된 메시지가 없습니다.")} />}
      >
        {(pins) =>
          pins.map(({ message }) => (
            <PinnedMessageCard
              key={message.id}
              message={message}
              disabled={unpin.isBusy(message.id)}
              onUnpin={canUnpin ? () => void unpin.run(message) : undefined}
            />
          ))
        }
      </LoadState>
    </div>
  );
}
