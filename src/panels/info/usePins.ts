/*
 * Holds a conversation's pinned messages for the info panel and lets one be unpinned. The rows
 * live in useKeptList; each load or unpinning also hands the current ids to onPinnedIdsChange.
 */
import { useState } from "react";
import { listChannelPins } from "../../api/resources";
import type { PinnedMessage } from "../../contracts/resources";
import type { InfoPanelProps } from "./info-panel";
import { useKeptList } from "./useKeptList";

interface PinsOptions extends Pick<InfoPanelProps, "pinnedCount" | "onPinnedIdsChange" | "onTogglePin"> {
  conversationId: string;
  isShown: boolean;
  onStart: () => void;
  onFailure: () => void;
}

export interface Pins {
  /** Undefined until loaded. */
  readonly rows: readonly PinnedMessage[] | undefined;
  readonly isUnpinning: boolean;
  readonly unpin: (messageId: string) => Promise<void>;
}

/** A conversation's pinned messages. They load once, and again when others have been pinned meanwhile. */
export function usePins({
  conversationId,
  isShown,
  pinnedCount,
  onPinnedIdsChange,
  onTogglePin,
  onStart,
  onFailure,
}: PinsOptions): Pins {
  const [isUnpinning, setUnpinning] = useState(false);
  // The number of pins last seen here. If it is 3 and pinnedCount becomes 4, the rows count as
  // outdated and load again; tellIds then sets it to the new length.
  const [knownCount, setKnownCount] = useState(pinnedCount);
  const tellIds = (pins: readonly PinnedMessage[]) => {
    setKnownCount(pins.length);
    onPinnedIdsChange(pins.map(({ message }) => message.id));
  };
  // Nothing loads during an unpinning, and a load under way is aborted, so older rows cannot
  // overwrite the remaining ones.
  const { rows, setRows } = useKeptList({
    isNeeded: isShown && !isUnpinning,
    isOutdated: knownCount !== pinnedCount,
    load: (signal) => listChannelPins(conversationId, signal),
    onStart,
    onLoaded: tellIds,
    onFailure,
  });

  async function unpin(messageId: string) {
    if (isUnpinning || !rows) return;
    setUnpinning(true);
    // The row goes only once onTogglePin has answered with something truthy; until then it stays.
    if (await onTogglePin(messageId, false)) {
      const remaining = rows.filter(({ message }) => message.id !== messageId);
      setRows(remaining);
      tellIds(remaining);
    }
    setUnpinning(false);
  }

  return { rows, isUnpinning, unpin };
}
