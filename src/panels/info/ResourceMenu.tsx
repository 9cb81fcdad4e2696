import type { ReactNode } from "react";
import type { ChannelResourceCounts } from "../../contracts/resources";
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import type { InfoPanelProps } from "./info-panel";

interface ResourceMenuProps extends Pick<InfoPanelProps, "pinnedCount" | "onViewChange"> {
  label: string;
  counts: ChannelResourceCounts | undefined;
  /** Entries before those that every conversation has. */
  children: ReactNode;
}

/** Leads from a conversation's overview to what its people have pinned and shared. */
export function ResourceMenu({ label, counts, pinnedCount, onViewChange, children }: ResourceMenuProps) {
  const t = useTranslate();
  return (
    <MenuList label={label}>
      {children}
      <MenuItem
        icon="pin"
        filled={pinnedCount > 0}
        label={t("고정된 메시지")}
        badge={counts?.pinnedMessages ?? pinnedCount}
        onChoose={() => onViewChange("pins")}
      />
      <MenuItem
        icon="image"
        label={t("미디어")}
        badge={counts?.media}
        onChoose={() => onViewChange("media")}
      />
      <MenuItem
        icon="file-text"
        label={t("파일")}
        badge={counts?.files}
        onChoose={() => onViewChange("files")}
      />
      <MenuItem icon="link" label={t("링크")} badge={counts?.links} onChoose={() => onViewChange("links")} />
    </MenuList>
  );
}
