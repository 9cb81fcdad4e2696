import type { ReactNode } from "react";
import { pinState } from "../../conversation/pins/pin-state";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { MenuList } from "../../ui/MenuList";
import { useChannelResourceCounts } from "./useChannelResourceCounts";
import { ViewItem } from "./ViewItem";

interface ResourceMenuProps {
  label: string;
  conversationId: string;
  /** Entries before those that every conversation has. */
  children: ReactNode;
}

/** Leads from a conversation's overview to what its people have pinned and shared. */
export function ResourceMenu({ label, conversationId, children }: ResourceMenuProps) {
  const t = useTranslate();
  const counts = useChannelResourceCounts(conversationId);
  const pinnedCount = useFeatureState(pinState, ({ list }) => list.length);
  // The list hears of each pin that is set here, while the counts are as of a moment ago.
  const knowsPins = useFeatureState(pinState, ({ status }) => status === "loaded");
  return (
    <MenuList label={label}>
      {children}
      <ViewItem
        view="pins"
        icon="pin"
        filled={pinnedCount > 0}
        label={t("고정된 메시지")}
        badge={knowsPins ? pinnedCount : (counts?.pinnedMessages ?? pinnedCount)}
      />
      <ViewItem view="media" icon="image" label={t("미디어")} badge={counts?.media} />
      <ViewItem view="files" icon="file-text" label={t("파일")} badge={counts?.files} />
      <ViewItem view="links" icon="link" label={t("링크")} badge={counts?.links} />
    </MenuList>
  );
}
