/*
 * Shows a team's channels as a list of check rows and reports each change as a whole new list of
 * ids. The component keeps no selection of its own: the chosen ids come in as a prop, and ticks,
 * the limit and the row for unlisted ids are worked out from them on each render.
 */
import "./ChannelChoice.css";
import { maxReportChannels } from "../../contracts/ai/schedules";
import { useSlice } from "../../core/context";
import { tellChannelsApart } from "../../core/team/tell-apart";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { CheckRow } from "../../ui/CheckRow";

interface ChannelChoiceProps {
  label: string;
  /** In the order in which they were chosen. */
  channelIds: readonly string[];
  /** As many as may be chosen. */
  most?: number;
  /**
   * Receives the complete new choice, not just the channel that changed; the owner has to pass it
   * back as channelIds for the ticks to move.
   */
  onChange: (channelIds: string[]) => void;
}

/** The team's channels to tick, for what may be read. */
export function ChannelChoice({ label, channelIds, most = maxReportChannels, onChange }: ChannelChoiceProps) {
  const t = useTranslate();
  // Archived channels are filtered out only after the names have been told apart, so they still
  // take part in that step.
  const channels = tellChannelsApart(useSlice(({ team }) => team.bootstrap.channels)).filter(
    ({ archivedAt }) => archivedAt === null,
  );
  // Without a word of them, a choice that holds nothing else would pass for none.
  const unlisted = channelIds.filter((id) => !channels.some((channel) => channel.id === id));
  // Unlisted ids count too: with most at 3, two archived channels and one ticked channel fill the
  // choice. Ticked rows stay enabled, so there is a way back below the limit.
  const isFull = channelIds.length >= most;
  // A new id goes to the end and a removed one leaves the rest in place, which keeps the order of
  // choosing.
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
            disabled={isFull && !channelIds.includes(id)}
            onToggle={() => toggle(id)}
          />
        ))}
      </div>
      {isFull && (
        <p className="today-form-note" role="status">
          {t(
            `채널은 최대 ${most}개까지 선택할 수 있습니다.`,
            `You can choose up to ${countOf(most, "channel")}.`,
          )}
        </p>
      )}
    </fieldset>
  );
}
