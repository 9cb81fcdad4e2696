import { type Language, translate } from "../../language/translate";
import { MenuItem } from "../../ui/MenuItem";

/** The two ways into more channels, in whichever menu offers them. */
export function ChannelMenuItems({
  language,
  onCreate,
  onBrowseChannels,
}: {
  language: Language;
  onCreate: () => void;
  onBrowseChannels: () => void;
}) {
  return (
    <>
      <MenuItem icon="plus" label={translate(language, "새로운 채널 생성")} onChoose={onCreate} />
      <MenuItem icon="search" label={translate(language, "채널 보기")} onChoose={onBrowseChannels} />
    </>
  );
}
