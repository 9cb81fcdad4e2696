/*
 * Joins three panes through one view, which holds the filters and is read from the address at the
 * start. Choices in the panes change the view, a change of filters gives the list another key, and
 * an effect writes the view and the shown channel back to the address. The shown channel comes
 * from the list or from a record fetched for the link. After an edit, replace brings the new
 * record into the chosen entry and the list.
 */
import "./ChannelAdminPage.css";
import { Fragment, useEffect, useState } from "react";
import { getAdminChannel, listAdminChannels } from "../../../api/console/channels";
import { getAdminTeam } from "../../../api/console/teams";
import type { AdminChannel } from "../../../contracts/console/channels";
import { useTranslate } from "../../../language/useTranslate";
import { EmptyState } from "../../../ui/EmptyState";
import { Loading } from "../../../ui/Loading";
import { useGiven } from "../../../ui/useAction";
import { useAnswer } from "../../../ui/useAnswer";
import { useFollowedList } from "../../../ui/useFollowedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsolePane } from "../../frame/ConsolePane";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { useChosenEntry } from "../../frame/useChosenEntry";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { ChannelDetail } from "./ChannelDetail";
import { ChannelList } from "./ChannelList";
import { ChannelMembers } from "./ChannelMembers";
import {
  type ChannelAdminLocation,
  isWithinFilters,
  parseChannelAdminLocation,
  serializeChannelAdminLocation,
} from "./channel-admin-location";
import { TeamFilter } from "./TeamFilter";

/** The channels of all teams: the team, its channels, and the chosen one. */
export function ChannelAdminPage() {
  const t = useTranslate();
  // Parsed once, on the first render. From then on the state leads and the address follows it.
  const [view, setView] = useState(() => parseChannelAdminLocation(location.search));
  const change = (part: Partial<ChannelAdminLocation>) => setView((now) => ({ ...now, ...part }));
  // Names shown and replace, which are declared further down. That works only because the function
  // is called later: a call during this statement would throw.
  const action = useConsoleAction({
    refresh: async () => shown && replace(await getAdminChannel(shown.id)),
  });

  const { teamId, query, visibility, archiveFilter } = view;
  const team = useAnswer(teamId || undefined, (_, id) => getAdminTeam(id)).answer;
  // The channel is left out, so that choosing another one does not change the key of the list and
  // only the filters do.
  const filters = serializeChannelAdminLocation({ ...view, channelId: null });
  // An empty archiveFilter leaves archived out of the request. Otherwise it is true for "archived"
  // and false for the other choice.
  const list = useFollowedList(`channels ${filters}`, async (cursor) => {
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
  /** Its record comes by itself: the filters may leave it out, or it stands far down the list. */
  const [linkedId, setLinkedId] = useState(view.channelId ?? undefined);
  const linked = useAnswer(linkedId, (_, id) => getAdminChannel(id));
  const { shown, choose, update, paneProps } = useChosenEntry(
    list,
    ({ id }) => id,
    linkedId ? linked : undefined,
  );
  // While the linked record is loading, its id stands in for the shown one. Without that, the
  // effect below would take the channel out of the address before it has arrived.
  const shownId = shown?.id ?? linkedId ?? null;
  // Kept here because the panes of a channel are keyed by its id and start afresh with another
  // one. The search for members lasts through that change.
  const memberSearch = useState("");

  // Replaces the history entry and adds none, so the back button does not step through filters.
  // The history state and the hash are kept, and an address that is already right is left alone.
  useEffect(() => {
    const search = serializeChannelAdminLocation({ ...view, channelId: shownId }, location.search);
    if (search === location.search) return;
    history.replaceState(history.state, "", location.pathname + search + location.hash);
  }, [view, shownId]);

  const { given } = useGiven({ view });
  // Often called after a request, when the filters may have changed, so it reads the view through
  // given.current and not from its own render. Rows that no longer fit the filters are taken out
  // of the list.
  const replace = (changed: AdminChannel) => {
    update(changed.id, () => changed);
    list.updateRows((rows) => rows.filter((channel) => isWithinFilters(channel, given.current.view)));
  };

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
          onChoose={(id) => {
            // The link has to go too, or shownId would fall back to it and keep the old channel in
            // the address.
            setLinkedId(undefined);
            choose(undefined);
            change({ teamId: id });
          }}
        />
        <ChannelList
          view={view}
          teamName={teamId ? team?.organization.name : t("모든 팀")}
          list={list}
          chosenId={shownId}
          onChange={change}
          onChoose={(channel) => {
            // Choosing a channel also sets the team filter to its team, so from the list of all
            // teams the view narrows to that one.
            choose(channel);
            action.dismiss();
            change({ teamId: channel.organization.id });
          }}
        />
        <ConsolePane {...paneProps}>
          {shown ? (
            <Fragment key={shown.id}>
              <ChannelDetail channel={shown} action={action} onChange={replace} />
              <ChannelMembers
                channel={shown}
                action={action}
                search={memberSearch}
                onChanged={async () => replace(await getAdminChannel(shown.id))}
              />
            </Fragment>
          ) : linked.isPending ? (
            <Loading text={t("채널 목록을 불러오는 중…")} shape="cards" />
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
