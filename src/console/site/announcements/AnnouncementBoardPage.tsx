/*
 * Shows the announcements of the site in a searchable list beside an editor for the one that is
 * open. Three things are kept in step: the paged list, the opened announcement and the app's board
 * of published ones. A save goes through `adopt`, which updates all three. In the other direction,
 * a change of the board makes `renew` look for a newer version of the open announcement and
 * `renewList` reload the list if a published one is missing from it.
 */
import "./AnnouncementBoardPage.css";
import { useEffect, useEffectEvent, useState } from "react";
import { listAdminAnnouncements } from "../../../api/console/announcements";
import type { Announcement } from "../../../contracts/announcements";
import type { AnnouncementResult } from "../../../contracts/console/announcements";
import { useCore, useSlice } from "../../../core/context";
import { mayLeave } from "../../../core/navigation/may-leave";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { uniqueBy } from "../../../lib/unique-by";
import { Button } from "../../../ui/Button";
import { EmptyState } from "../../../ui/EmptyState";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { MoreRows } from "../../../ui/MoreRows";
import { SearchField } from "../../../ui/SearchField";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleList } from "../../frame/ConsoleList";
import { ConsoleListItem } from "../../frame/ConsoleListItem";
import { ConsoleSplit } from "../../frame/ConsoleSplit";
import { PartName } from "../../frame/part-name";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { showNextPane } from "../../frame/show-next-pane";
import { AnnouncementEditor } from "./AnnouncementEditor";
import { getAnnouncementStateLabel } from "./announcement-form";
import { findAnnouncement } from "./find-announcement";

const announcementPageSize = 50;

interface Opened {
  /** Each opening has an editor of its own, which stays when a new announcement is first saved. */
  turn: number;
  /**
   * Undefined while a new announcement is being written; `adopt` fills it in after the first save.
   */
  announcement: Announcement | undefined;
}

/** All announcements of the site, and one of them to write. */
export function AnnouncementBoardPage() {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  // The published announcements, held by the app and not by this page. When it changes, the two
  // effects below run.
  const board = useSlice(({ site }) => site.announcementBoard);
  const [query, setQuery] = useState("");
  const [total, setTotal] = useState<number>();
  const [opened, setOpened] = useState<Opened>();
  const list = usePagedList("announcements", async (cursor) => {
    // The cursor is simply the offset as text, and the first page comes without one. With 120
    // announcements and pages of 50, the offsets are 0, 50 and 100; the last page brings 20 rows,
    // `end` is 120 and the cursor becomes null.
    const offset = Number(cursor ?? 0);
    const page = await listAdminAnnouncements(announcementPageSize, offset);
    setTotal(page.total);
    const end = offset + page.announcements.length;
    // An empty page ends the list even if the total promises more. Otherwise the same offset would
    // be offered again and again.
    const hasMore = page.announcements.length > 0 && end < page.total;
    return { rows: page.announcements, nextCursor: hasMore ? String(end) : null };
  });
  const wanted = query.trim().toLowerCase();
  // Offsets shift when an announcement is added between two pages, so a row can arrive twice; it
  // is shown once, as ids serve as keys. The search covers the rows loaded so far, in title and
  // text. An empty search matches every row.
  const shown = uniqueBy(list.rows, ({ id }) => id).filter(({ title, text }) =>
    `${title} ${text}`.toLowerCase().includes(wanted),
  );

  // The turn rises with each opening, even of the same announcement. As it is the editor's key, a
  // fresh editor with a fresh draft is mounted each time.
  const open = (announcement?: Announcement) =>
    setOpened((now) => ({ turn: (now?.turn ?? 0) + 1, announcement }));

  // Takes in a saved or newer announcement for the opening it belongs to. The turn stays the same,
  // so the editor is not mounted anew: a new announcement becomes a stored one under the hands of
  // whoever writes it. If turn 3 saves while turn 4 is already open, the board and the list are
  // updated but the editor is left alone.
  function adopt(turn: number, { announcement, board: active }: AnnouncementResult): void {
    core.props.onAnnouncementBoardSaved(active);
    // Somebody may have opened another one meanwhile.
    setOpened((now) => (now?.turn === turn ? { turn, announcement } : now));
    const isKnown = list.rows?.some(({ id }) => id === announcement.id);
    if (!isKnown) setTotal((count) => count && count + 1);
    // A listed announcement is replaced where it stands, so the list does not jump; one that is
    // not listed goes to the top.
    list.updateRows((rows) =>
      isKnown
        ? rows.map((row) => (row.id === announcement.id ? announcement : row))
        : [announcement, ...rows],
    );
  }

  /** Another administrator may have changed it since the list was loaded, and may do so while it stands open. */
  const renew = useEffectEvent(async () => {
    const known = opened?.announcement;
    // A new announcement that has never been saved has no newer version to look for.
    if (!known) return;
    // A failed lookup is passed over in silence: the editor goes on with the version it has.
    const newest = await findAnnouncement(({ id }) => id === known.id).catch(() => undefined);
    // Only a higher revision is adopted. With 4 open and 5 on the server, 5 is taken in; should
    // that change the board and start this again, 5 is not above 5 and it ends. `opened.turn` is
    // the turn from before the request, so `adopt` can tell if another announcement has been
    // opened since.
    if (newest && newest.announcement.revision > known.revision) adopt(opened.turn, newest);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the board tells that something has changed
  useEffect(() => void renew(), [board, opened?.turn]);
  /** What others have published meanwhile belongs in the list, too. */
  const renewList = useEffectEvent(() => {
    const isListed = (id: string) => list.rows?.some((row) => row.id === id);
    // Waits for the first rows, as there is nothing to compare before. One published announcement
    // without a row is enough to reload; a board with none never causes it.
    if (list.rows && !board.announcements.every(({ id }) => isListed(id))) list.refresh();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the board tells what is published
  useEffect(renewList, [board]);

  return (
    <SystemConsolePageFrame
      wide
      section="announcement-banner"
      heading={t("공지 게시판")}
      description={t("여러 공지를 작성하고 예약하면 상단 배너에서 순서대로 롤링됩니다.")}
      headerEnd={
        <Button
          kind="primary"
          icon="plus"
          onClick={() => {
            // Has to be asked before `open`, which puts a new editor in place of the present one
            // and drops its draft.
            if (!mayLeave(core, "page")) return;
            // Called without an argument, which means a new announcement. Passed directly as the
            // click handler, it would take the event for one.
            open();
            showNextPane(document.querySelector(".console-pane"));
          }}
        >
          {t("새 공지 작성")}
        </Button>
      }
    >
      <LoadFailure of={list}>{t("공지 목록을 불러오지 못했습니다.")}</LoadFailure>
      <ConsoleSplit
        list={
          <ConsoleCard
            title={t("공지 목록")}
            description={`${t("게시 중", "Published")} ${board.announcements.length} · ${t("전체", "Total")} ${total ?? "—"}`}
          >
            <SearchField
              label={t("제목 또는 내용 검색")}
              value={query}
              onChange={setQuery}
              found={list.rows && shown.length}
              hasMore={list.nextCursor !== undefined}
            />
            {list.loading === "first" && <Loading text={t("공지 목록을 불러오는 중…")} shape="cards" />}
            <ConsoleList
              rows={list.rows && shown}
              empty={
                <EmptyState
                  icon="info"
                  title={t(wanted ? "검색 결과가 없습니다." : "등록된 공지가 없습니다.")}
                />
              }
            >
              {(announcement) => (
                <ConsoleListItem
                  key={announcement.id}
                  icon={
                    <span
                      className="announcement-swatch"
                      style={{ backgroundColor: announcement.backgroundColor }}
                    />
                  }
                  title={announcement.title}
                  detail={[
                    t(getAnnouncementStateLabel(announcement)),
                    `${t("순서")} ${announcement.displayOrder}`,
                    new Date(announcement.updatedAt).toLocaleDateString(localeOf(language)),
                  ].join(" · ")}
                  isChosen={announcement.id === opened?.announcement?.id}
                  onChoose={() => open(announcement)}
                />
              )}
            </ConsoleList>
            <MoreRows of={list} />
          </ConsoleCard>
        }
      >
        {opened ? (
          <PartName key={opened.turn} value={opened.announcement?.title ?? t("새 공지")}>
            <AnnouncementEditor
              opened={opened.announcement}
              onSaved={(result) => adopt(opened.turn, result)}
              onConflict={list.refresh}
            />
          </PartName>
        ) : (
          <ConsoleCard>
            <EmptyState
              icon="file-text"
              title={t("공지 항목을 선택하거나 새 공지를 작성하세요.")}
              text={t(
                `활성 공지는 ${board.rotationIntervalSeconds}초마다 자동으로 전환됩니다.`,
                `Active announcements change every ${board.rotationIntervalSeconds} seconds.`,
              )}
            />
          </ConsoleCard>
        )}
      </ConsoleSplit>
    </SystemConsolePageFrame>
  );
}
