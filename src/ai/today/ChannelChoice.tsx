import "./ChannelChoice.css";
import { useSlice } from "../../core/context";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { CheckRow } from "../../ui/CheckRow";

interface ChannelChoiceProps {
  label: string;
  /** In the order in which they were chosen. */
  channelIds: readonly string[];
  onChange: (channelIds: string[]) => void;
}

/** The team's channels to tick, for what may be read. */
export function ChannelChoice({ label, channelIds, onChange }: ChannelChoiceProps) {
  const t = useTranslate();
  const channels = useSlice(({ team }) => team.bootstrap.channels).filter(
    ({ archivedAt }) => archivedAt === null,
  );
  // Without a word of them, a choice that holds nothing else would pass for none.
  const unlisted = channelIds.filter((id) => !channels.some((channel) => channel.id === id));
  const toggle = (id: string) =>
    onChange(channelIds.includes(id) ? channelIds.filter((one) => one !== id) : [...channelIds, id]);
  return (
    <fieldset className="today-channels">
      <legend>{label}</legend>
      <div className="today-channels-list">
        {unlisted.length > 0 && (
          <CheckRow
            title={t(
              `보관되었거나 이 팀에 없는 채널 ${unlisted.length}개`,
              `${countOf(unlisted.length, "channel")} archived or not in this team`,
            )}
            checked
            onToggle={() => onChange(channelIds.filter((id) => !unlisted.includes(id)))}
          />
        )}
        {channels.map(({ id, displayName }) => (
          <CheckRow
            key={id}
            title={`#${displayName}`}
            checked={channelIds.includes(id)}
            onToggle={() => toggle(id)}
          />
        ))}
      </div>
    </fieldset>
  );
}
