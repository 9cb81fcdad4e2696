import "./ChannelChoice.css";
import { useSlice } from "../../core/context";
import { CheckRow } from "../../ui/CheckRow";

interface ChannelChoiceProps {
  label: string;
  /** In the order in which they were chosen. */
  channelIds: readonly string[];
  onChange: (channelIds: string[]) => void;
}

/** The team's channels to tick, for what may be read. */
export function ChannelChoice({ label, channelIds, onChange }: ChannelChoiceProps) {
  const channels = useSlice(({ team }) => team.bootstrap.channels);
  const toggle = (id: string) =>
    onChange(channelIds.includes(id) ? channelIds.filter((one) => one !== id) : [...channelIds, id]);
  return (
    <fieldset className="today-channels">
      <legend>{label}</legend>
      <div className="today-channels-list">
        {channels
          .filter(({ archivedAt }) => archivedAt === null)
          .map(({ id, displayName }) => (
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
