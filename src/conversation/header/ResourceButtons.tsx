/*
 * Draws three buttons that open the info panel at members, pins or files, with a number on the
 * first two. The number of people comes from the workspace state, that of the pins from the pin
 * feature's own state.
 */
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { openInfo } from "../../panels/info/feature";
import type { InfoPanelView } from "../../panels/info/info-panel";
import { Icon, type IconName } from "../../ui/Icon";
import { pinState } from "../pins/pin-state";

/** How many people and pinned messages a conversation has, and the ways to them and to its files. */
export function ResourceButtons() {
  const t = useTranslate();
  // A direct message counts its participants, a channel uses its memberCount, and 0 stands in when
  // neither is shown.
  const people = useSlice(
    ({ team: { bootstrap }, view }) =>
      getShownDirectMessage(bootstrap, view)?.participants.length ??
      getShownChannel(bootstrap, view)?.memberCount ??
      0,
  );
  // Zero pins become undefined below, so the pin button shows no number and stays inactive; with 3
  // pins it shows 3 and is filled.
  const pins = useFeatureState(pinState, ({ list }) => list.length);
  return (
    <div className="channel-header-icons">
      <ResourceButton icon="user" title={t("구성원")} view="members" count={people} />
      <ResourceButton
        icon="pin"
        title={t("고정된 메시지")}
        view="pins"
        count={pins || undefined}
        isActive={pins > 0}
      />
      <ResourceButton icon="file-text" title={t("파일")} view="files" />
    </div>
  );
}

interface ResourceButtonProps {
  icon: IconName;
  title: string;
  view: InfoPanelView;
  /**
   * Undefined leaves the number out of both the button and its label. A 0 is drawn, as React
   * renders the number zero, so callers who don't want it must pass undefined.
   */
  count?: number | undefined;
  isActive?: boolean;
}

function ResourceButton({ icon, title, view, count, isActive = false }: ResourceButtonProps) {
  const core = useCore();
  return (
    <button
      type="button"
      className={isActive ? "channel-header-icon active" : "channel-header-icon"}
      title={title}
      aria-label={count === undefined ? title : `${title} ${count}`}
      onClick={() => openInfo(core, view)}
    >
      <Icon name={icon} filled={isActive} />
      {count}
    </button>
  );
}
