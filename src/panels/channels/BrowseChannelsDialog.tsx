/*
 * A dialog that searches the team's public channels and lets the person join or open them. What is
 * typed becomes the wanted text after a pause, and the answer carries that text along, so the
 * dialog can tell whether a list belongs to what now stands in the field. Joining is tracked by
 * channel id and then marks the row in the list already fetched, while a channel that can no
 * longer be joined makes the list load again.
 */
import "./BrowseChannelsDialog.css";
import { useEffect, useState } from "react";
import { listBrowsableChannels } from "../../api/conversations";
import { isGone, isTaken } from "../../api/unanswered";
import { usualBrowseLength } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { openConversation } from "../../core/navigation/navigate";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { SearchField } from "../../ui/SearchField";
import { useActionLine } from "../../ui/useActionLine";
import { useAnswer } from "../../ui/useAnswer";
import { joinPublicChannel } from "./channels";

const searchPauseMs = 200;

/** The channels that fit the query, once typing pauses. Earlier ones stay until then, and when the search fails. */
function useBrowsableChannels(query: string) {
  // Undefined until the first pause is over; the query that stands in the field at opening goes
  // through the same wait.
  const [wanted, setWanted] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setWanted(query), searchPauseMs);
    // Each change cancels the wait of the one before. With changes at 0, 100 and 150 ms only the
    // last text becomes the wanted one, at 350 ms.
    return () => clearTimeout(timer);
  }, [query]);
  // The text is kept beside the channels because the last answer may belong to an earlier query
  // than the present one.
  return useAnswer(wanted, async (_, text) => ({ text, channels: await listBrowsableChannels(text) }));
}

/** Lists the team's public channels, to join or to open. */
export function BrowseChannelsDialog() {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const [query, setQuery] = useState("");
  const { lastAnswer, failure, reload, update } = useBrowsableChannels(query);
  // That there is none holds only for what was searched for.
  const isOutdated = lastAnswer?.channels.length === 0 && lastAnswer.text !== query;
  const channels = isOutdated ? undefined : lastAnswer?.channels;
  // A list that reaches the usual length may have been cut off there, so this is a hint and not a
  // certainty: exactly that many channels also count as more.
  const hasMore = channels !== undefined && channels.length >= usualBrowseLength;
  // Judged by the text that was answered and not by the field, so that the message about an empty
  // list fits the search that produced it.
  const isSearched = lastAnswer?.text.trim() !== "";

  // Serves the rows of channels that the person has already joined, and closes the dialog after
  // navigating.
  const open = (channelId: string) => {
    openConversation(core, channelId, "channel");
    close();
  };
  // The id is the key by which a row is busy, so one join does not mark the others. The name plays
  // no part in the key; it is passed along for the failure text.
  const join = useActionLine(
    (id: string, _name: string) => id,
    (id) => joinPublicChannel(core, id, close),
    (error, _id, name) => {
      // Whoever manages it has made it private or archived it meanwhile.
      const isClosed = isGone(error) || isTaken(error);
      // Only a channel that has been closed to joining calls for a new list. After another failure
      // the row stays, and the person can try again.
      if (isClosed) reload();
      return `${name} · ${t(isClosed ? "더 이상 참여할 수 없는 채널이라 목록을 새로 불러왔습니다." : "채널에 참여하지 못했습니다.")}`;
    },
    // Whoever has gone on to the next one stays here.
    (_, id) =>
      update((found) => ({
        ...found,
        channels: found.channels.map((one) => (one.id === id ? { ...one, joined: true } : one)),
      })),
  );

  return (
    <Dialog eyebrow={t("공개 채널")} title={t("채널 보기")} error={join.error} onClose={close}>
      <SearchField
        autoFocus
        label={t("채널 검색")}
        value={query}
        onChange={setQuery}
        found={channels?.length}
        hasMore={hasMore}
      />
      <div className="scroll-list browse-channels">
        <LoadState
          data={channels}
          error={failure && t("채널 목록을 불러오지 못했습니다.")}
          onRetry={reload}
          loading={t("불러오는 중…")}
          empty={
            <EmptyState
              icon="search"
              title={t(isSearched ? "검색 결과가 없습니다." : "참여할 수 있는 공개 채널이 없습니다.")}
            />
          }
        >
          {(found) => (
            <>
              <ul>
                {found.map(({ id, displayName, purpose, memberCount, joined }) => (
                  <li key={id} className="browse-channels-row">
                    <div className="browse-channels-text">
                      <p className="browse-channels-name"># {displayName}</p>
                      <p className="browse-channels-purpose">
                        {purpose || t(`구성원 ${memberCount}명`, countOf(memberCount, "member"))}
                      </p>
                    </div>
                    {joined ? (
                      <Button small onClick={() => open(id)}>
                        {t("열기")}
                      </Button>
                    ) : (
                      <ActionButton
                        small
                        busy={join.isBusy(id)}
                        busyLabel={t("처리 중…")}
                        onClick={() => void join.run(id, displayName)}
                      >
                        {t("참여")}
                      </ActionButton>
                    )}
                  </li>
                ))}
              </ul>
              {hasMore && (
                <p className="browse-channels-more">
                  {t("채널이 더 있을 수 있습니다. 찾는 채널이 없으면 이름으로 검색해 보세요.")}
                </p>
              )}
            </>
          )}
        </LoadState>
      </div>
    </Dialog>
  );
}
