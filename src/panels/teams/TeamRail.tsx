/*
 * Shows the teams as a list of buttons that switch on a click and can be reordered by dragging or
 * with Alt and an arrow key. Both ways of reordering meet in move, which works out the new order,
 * announces the position and passes the ids on for saving. The order shown is read from the shared
 * state and not kept here; local state covers the running drag, the drop mark and the
 * announcement. While a switch or a reordering is under way, clicks and key moves have no effect.
 */
import "./TeamRail.css";
import { type DragEvent, type KeyboardEvent, useId, useRef, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { sidebarDrawer } from "../../core/navigation/view";
import { switchToTeam } from "../../core/team/teams";
import { useTranslate } from "../../language/useTranslate";
import { loadChunkWithRetry } from "../../lib/lazy";
import { moveListItemKeepingLast, type Placement } from "../../lib/list-moves";
import { LiveRegion } from "../../ui/LiveRegion";
import { TeamButton } from "./TeamButton";

/** The person's teams in their own order; the onboarding space stays last. */
export function TeamRail() {
  const t = useTranslate();
  const core = useCore();
  const teams = useSlice(({ team }) => team.teams);
  const switchingTeamId = useSlice(({ team }) => team.switchingTeamId);
  const isReordering = useSlice(({ team }) => team.reorderingTeams);
  // Phones show it only beside the list of conversations.
  const isDrawerOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  // Ties the buttons to the hidden help text through aria-describedby.
  const helpId = useId();
  const [draggedId, setDraggedId] = useState<string>();
  const [drop, setDrop] = useState<{ id: string; placement: Placement }>();
  const [announcement, setAnnouncement] = useState("");
  // The click that ends a drag must not change the team.
  const isDragging = useRef(false);

  const ids = teams.map(({ organization }) => organization.id);
  // Undefined if there is no such team; then no id equals it and every team may move.
  const onboardingId = teams.find(({ organization }) => organization.kind === "onboarding")?.organization.id;
  const isBusy = switchingTeamId !== undefined || isReordering;
  // The onboarding space does not count: with it and one other team there is nothing to reorder,
  // with it and two others there is.
  const canReorder = ids.filter((id) => id !== onboardingId).length > 1;

  function move(movedId: string, targetId: string, placement: Placement) {
    const moved = moveListItemKeepingLast(ids, movedId, targetId, placement, onboardingId);
    // Getting the very same array back means that nothing moved, so nothing is announced or saved.
    if (moved === ids) return;
    const name = teams[ids.indexOf(movedId)]?.organization.name;
    // Places are told from one: moving b before a in [a, b, c] gives [b, a, c] and announces "1/3"
    // after the name.
    setAnnouncement(`${name} · ${moved.indexOf(movedId) + 1}/${moved.length}`);
    // The code for saving is loaded at the first move, so the rail does not carry it from the
    // start.
    void loadChunkWithRetry(() => import("../prepared")).then(({ saveTeamOrder }) =>
      saveTeamOrder(core, moved),
    );
  }

  // The upper half of an item means before it, the lower half after it. With top 100 and height
  // 40, a pointer at 119 gives "before" and one at 120 "after". On the onboarding space it is
  // "before" throughout, as nothing may follow it.
  function findPlacement(event: DragEvent<HTMLElement>, id: string): Placement {
    const { top, height } = event.currentTarget.getBoundingClientRect();
    return id === onboardingId || event.clientY < top + height / 2 ? "before" : "after";
  }

  function handleKey(event: KeyboardEvent, id: string) {
    const { altKey, ctrlKey, metaKey, shiftKey, key } = event;
    // Alt must be the sole modifier, so other combinations keep their usual effect.
    if (!altKey || ctrlKey || metaKey || shiftKey || (key !== "ArrowUp" && key !== "ArrowDown")) return;
    // Elsewhere these keys lead through the conversations.
    event.preventDefault();
    // Stands after preventDefault: the keys are claimed even when this team cannot move, or they
    // would act elsewhere while the focus is on the rail.
    if (isBusy || !canReorder || id === onboardingId) return;
    const isUp = key === "ArrowUp";
    // For the first team going up the index is -1, which reads undefined and so means the top.
    // Going down, either the end of the list or the onboarding space means the bottom.
    const neighbourId = ids[ids.indexOf(id) + (isUp ? -1 : 1)];
    if (neighbourId === undefined || neighbourId === onboardingId) {
      setAnnouncement(t(isUp ? "맨 위입니다." : "맨 아래입니다."));
    } else move(id, neighbourId, isUp ? "before" : "after");
  }

  // Runs after a drop and again at the end of the drag; the second run changes nothing more. The
  // end of the drag also covers one that was cancelled without a drop.
  function endDrag() {
    setDraggedId(undefined);
    setDrop(undefined);
    // Put off to a later task, so that a click arriving together with the end of the drag still
    // finds the flag set.
    setTimeout(() => {
      isDragging.current = false;
    });
  }

  return (
    <nav className={isDrawerOpen ? "team-rail mobile-open" : "team-rail"} aria-label={t("팀 전환")}>
      <ul className="team-rail-teams">
        {teams.map((team, index) => {
          const { id } = team.organization;
          const canMove = canReorder && id !== onboardingId;
          return (
            <li
              key={id}
              className={drop?.id === id ? `team-rail-drop-${drop.placement}` : undefined}
              onDragOver={(event) => {
                // Returning before preventDefault leaves the browser's default in force, which
                // refuses a drop. This holds for the dragged team itself and for things that were
                // not picked up in this rail.
                if (draggedId === undefined || draggedId === id) return setDrop(undefined);
                event.preventDefault();
                event.dataTransfer.dropEffect = "move";
                const placement = findPlacement(event, id);
                // This event repeats while the pointer rests, so state is set only when the target
                // or the side has changed.
                if (drop?.id !== id || drop.placement !== placement) setDrop({ id, placement });
              }}
              onDrop={(event) => {
                event.preventDefault();
                const movedId = draggedId ?? event.dataTransfer.getData("text/plain");
                move(movedId, id, findPlacement(event, id));
                endDrag();
              }}
            >
              <TeamButton
                team={team}
                position={`${index + 1}/${teams.length}`}
                isSwitching={id === switchingTeamId}
                isDragged={id === draggedId}
                canMove={canMove}
                disabled={isBusy}
                helpId={helpId}
                onClick={() => {
                  // The button is merely marked with aria-disabled and still receives clicks, so
                  // the busy state has to be checked here.
                  if (!isDragging.current && !isBusy) void switchToTeam(core, id);
                }}
                onKeyDown={(event) => handleKey(event, id)}
                onDragStart={(event) => {
                  isDragging.current = true;
                  setDraggedId(id);
                  event.dataTransfer.setData("text/plain", id);
                  // Must permit the "move" that the drag-over handler asks for, or the browser
                  // would refuse the drop.
                  event.dataTransfer.effectAllowed = "move";
                }}
                onDragEnd={endDrag}
              />
            </li>
          );
        })}
      </ul>
      {canReorder && (
        <p id={helpId} hidden>
          {t("팀 아이콘을 드래그하거나 Alt+위/아래 방향키로 순서를 변경하세요.")}
        </p>
      )}
      {isReordering && (
        <p className="visually-hidden" role="status">
          {t("팀 순서 변경 중")}
        </p>
      )}
      <LiveRegion text={announcement} />
    </nav>
  );
}
