import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";

/** The two ways into more channels, in whichever menu offers them. */
export function ChannelMenuItems({
  onCreate,
  onBrowseChannels,
}: {
  onCreate: () => void;
  onBrowseChannels: () => void;
}) {
  const t = useTranslate();
  return (
    <>
      <MenuItem icon="plus" label={t("새로운 채널 생성")} onChoose={onCreate} />
      <MenuItem icon="search" label={t("채널 보기")} onChoose={onBrowseChannels} />
    </>
  );
}
