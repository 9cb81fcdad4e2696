import "./ChannelAdminPage.css";
import { useEffect, useState } from "react";
import { getAdminChannel, listAdminChannels } from "../../../api/console/channels";
import { getAdminTeam } from "../../../api/console/teams";
import type { AdminChannel } from "../../../contracts/console/channels";
import { useTranslate } from "../../../language/useTranslate";
import { EmptyState } from "../../../ui/EmptyState";
import { useAnswer } from "../../../ui/useAnswer";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsolePane } from "../../frame/ConsolePane";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { ChannelDetail } from "./ChannelDetail";
import { ChannelList } from "./ChannelList";
import { ChannelMembers } from "./ChannelMembers";
import {
  type ChannelAdminLocation,
  parseChannelAdminLocation,
  serializeChannelAdminLocation,
} from "./channel-admin-location";
import { TeamFilter } from "./TeamFilter";

/** The channels of all teams: the team, its channels, and the chosen one. */
export function ChannelAdminPage() {
  const t = useTranslate();
  const [view, setView] = useState(() => parseChannelAdminLocation(location.search));
  const change = (part: Partial<ChannelAdminLocation>) => setView((now) => ({ ...now, ...part }));
  const action = useConsoleAction();

  const { teamId, query, visibility, archiveFilter } = view;
  const team = useAnswer(teamId || undefined, (_, id) => getAdminTeam(id)).answer;
  const filters = serializeChannelAdminLocation({ ...view, channelId: null });
  const list = usePagedList(`channels ${filters}`, async (cursor) => {
    const { channels, nextCursor } = await listAdminChannels({
      query,
      limit: 100,
      teamId,
      visibility,
      ...(archiveFilter && { archived: archiveFilter === "archived" }),
      ...(cursor && { cursor }),
    });
    return { rows: channels, nextCursor };
  });
  /** Stays on screen while the list is narrowed to its team. */
  const [opened, setOpened] = useState<AdminChannel>();
  const known = list.rows ?? (opened ? [opened] : []);
  const chosen = known.find(({ id }) => id === view.channelId) ?? list.rows?.[0];
  const shownId = list.rows ? (chosen?.id ?? null) : view.channelId;

  useEffect(() => {
    const search = serializeChannelAdminLocation({ ...view, channelId: shownId }, location.search);
    if (search === location.search) return;
    history.replaceState(history.state, "", location.pathname + search + location.hash);
  }, [view, shownId]);

  const replace = (changed: AdminChannel) =>
    list.updateRows((rows) => rows.map((channel) => (channel.id === changed.id ? changed : channel)));
  const refresh = async (channelId: string) => replace(await getAdminChannel(channelId));

  return (
    <SystemConsolePageFrame
      wide
      section="channels"
      action={action}
      description={t("모든 팀의 채널, 공개 범위, 구성원과 보관 상태를 통합 관리합니다.")}
    >
      <div className="channel-panes">
        <TeamFilter
          teamId={teamId}
          chosen={team}
          onChoose={(id) => change({ teamId: id, channelId: null })}
        />
        <ChannelList
          view={view}
          teamName={teamId ? team?.organization.name : t("모든 팀")}
          list={list}
          chosenId={shownId}
          onChange={change}
          onChoose={(channel) => {
            setOpened(channel);
            action.dismiss();
            change({ teamId: channel.organization.id, channelId: channel.id });
          }}
        />
        <ConsolePane>
          {chosen ? (
            <>
              <ChannelDetail channel={chosen} action={action} onChange={replace} />
              <ChannelMembers
                key={chosen.id}
                channel={chosen}
                action={action}
                onChanged={() => refresh(chosen.id)}
              />
            </>
          ) : (
            <ConsoleCard>
              <EmptyState icon="message" title={t("관리할 채널을 선택하세요.")} />
            </ConsoleCard>
          )}
        </ConsolePane>
      </div>
    </SystemConsolePageFrame>
  );
}
