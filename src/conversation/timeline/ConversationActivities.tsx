/*
 * Places the games and meeting dialogs of the open conversation. Flags and values in the overlays
 * slice say which dialogs are open, and closing one patches its entry back. The components
 * themselves come from neighbours and may be absent, so each is tested before it is drawn. A key
 * on the conversation's id remounts the whole group when another conversation opens.
 */
import { Suspense } from "react";
import { useActions, useCore, useSlice } from "../../core/context";
import { getOpenConversation } from "../../core/navigation/view";
import { neighbours } from "../../core/neighbours";
import { findConversation } from "../../core/team/team";
import { startDrawingQuiz } from "../../games/load-drawing-quiz";

/**
 * Taken apart once, when this module is first evaluated: a component put into neighbours later is
 * not seen here.
 */
const { DrawingQuizCard, MiniGameHub, TankBattleDialog, MeetingSetupDialog, MeetingRecordsDialog } =
  neighbours;

/** What is played and planned in the open conversation. Each begins afresh in another one. */
export function ConversationActivities() {
  const conversationId = useSlice(({ view }) => getOpenConversation(view)?.id);
  if (conversationId === undefined) return null;
  // A new key discards the local state of everything below, so a half-finished game or form does
  // not carry over to the next conversation.
  return (
    <Suspense key={conversationId}>
      <Games conversationId={conversationId} />
      <Meetings />
    </Suspense>
  );
}

/**
 * The two dialogs need both their component and their overlay flag, whereas the quiz card needs
 * only its component. Starting a tank battle from the hub sets that flag alone and leaves the
 * hub's as it is.
 */
function Games({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const user = useSlice(({ team }) => team.bootstrap.user);
  // Goes round in a circle: the card gets this as its response and reports changes through
  // onChange, which writes them back to the same field.
  const drawingQuiz = useSlice(({ conversation }) => conversation.drawingQuiz);
  const drawingQuizStarts = useSlice(({ conversation }) => conversation.drawingQuizStarts);
  const tankBattleRevision = useSlice(({ conversation }) => conversation.tankBattleRevision);
  const isHubOpen = useSlice(({ overlays }) => overlays.miniGames);
  const isTankBattleOpen = useSlice(({ overlays }) => overlays.tankBattle);
  return (
    <>
      {TankBattleDialog && isTankBattleOpen && (
        <TankBattleDialog
          conversationId={conversationId}
          accountId={core.accountKey}
          refreshKey={tankBattleRevision}
          onClose={() => core.patch("overlays", { tankBattle: false })}
        />
      )}
      {MiniGameHub && isHubOpen && (
        <MiniGameHub
          conversationId={conversationId}
          onClose={() => core.patch("overlays", { miniGames: false })}
          onStartTankBattle={() => core.patch("overlays", { tankBattle: true })}
          onStartDrawingQuiz={() => startDrawingQuiz(core)}
        />
      )}
      {DrawingQuizCard && (
        <DrawingQuizCard
          conversationId={conversationId}
          currentUser={user}
          response={drawingQuiz}
          startRequestId={drawingQuizStarts}
          onChange={(state) => core.patch("conversation", { drawingQuiz: state })}
        />
      )}
    </>
  );
}

/**
 * Each overlay entry is both switch and content: an object opens the dialog and supplies its
 * details, undefined closes it.
 */
function Meetings() {
  const core = useCore();
  const { shareMeeting } = useActions();
  const setup = useSlice(({ overlays }) => overlays.meetingSetup);
  const records = useSlice(({ overlays }) => overlays.meetingRecords);
  // Looked up by the conversation stored with the setup, not by the one in view; a conversation
  // that is not found gives an empty name.
  const name = useSlice(({ team }) => findConversation(team.bootstrap, setup?.conversationId)?.displayName);
  return (
    <>
      {MeetingSetupDialog && setup && (
        <MeetingSetupDialog
          title={setup.title}
          conversationName={name ?? ""}
          onClose={() => core.patch("overlays", { meetingSetup: undefined })}
          onSubmit={shareMeeting}
        />
      )}
      {MeetingRecordsDialog && records && (
        <MeetingRecordsDialog
          title={records.title}
          conversationId={records.conversationId}
          messageId={records.messageId}
          kind={records.kind}
          initialSessionId={records.sessionId}
          onClose={() => core.patch("overlays", { meetingRecords: undefined })}
        />
      )}
    </>
  );
}
