import { useCore, useSlice, useWorkspaceLanguage } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { translate } from "../../language/translate";
import { openInfo } from "../../panels/info/feature";
import type { InfoPanelView } from "../../panels/info/info-panel";
import { Icon, type IconName } from "../../ui/Icon";
import { pinState } from "../pins/pins";

/** How many people and pinned messages a conversation has, and the ways to them and to its files. */
export function ResourceButtons() {
  const people = useSlice(
    ({ team: { bootstrap }, view }) =>
      getShownDirectMessage(bootstrap, view)?.participants.length ??
      getShownChannel(bootstrap, view)?.memberCount ??
      0,
  );
  const pins = useFeatureState(pinState, ({ list }) => list.length);
  return (
    <div className="channel-header-icons">
      <ResourceButton icon="user" title="구성원" view="members" count={people} />
      <ResourceButton
        icon="pin"
        title="고정된 메시지"
        view="pins"
        count={pins || undefined}
        isActive={pins > 0}
      />
      <ResourceButton icon="file-text" title="파일" view="files" />
    </div>
  );
}

interface ResourceButtonProps {
  icon: IconName;
  title: KnownText;
  view: InfoPanelView;
  count?: number | undefined;
  isActive?: boolean;
}

function ResourceButton({ icon, title, view, count, isActive = false }: ResourceButtonProps) {
  const core = useCore();
  const text = translate(useWorkspaceLanguage(), title);
  return (
    <button
      type="button"
      className={isActive ? "channel-header-icon active" : "channel-header-icon"}
      title={text}
      aria-label={count === undefined ? text : `${text} ${count}`}
      onClick={() => openInfo(core, view)}
    >
      <Icon name={icon} size={16} filled={isActive} />
      {count}
    </button>
  );
}
