/*
 * Ties the panel to the store: the open conversation, the scope, the channels and the AI settings
 * become plain props, and a new scope or a close goes back as a patch of the assistant state. The
 * component itself is taken from neighbours, and a Suspense without fallback draws nothing while
 * it suspends.
 */
import { Suspense } from "react";
import { useShallow } from "zustand/react/shallow";
import type { AiFeatureKey } from "../contracts/ai/settings";
import { useCore, usePreferences, useSlice } from "../core/context";
import { getOpenConversation } from "../core/navigation/view";
import { neighbours } from "../core/neighbours";
import { isAiFeatureEnabled } from "../lib/ai-features";
import { getAssistantScope } from "./panel-state";

/** The assistant, beside the conversation that it is asked about. */
export function AssistantPanel() {
  const core = useCore();
  // Compared field by field, so a new object with the same fields does not draw the panel again.
  const conversation = useSlice(useShallow(({ view }) => getOpenConversation(view)));
  const scope = useSlice(getAssistantScope);
  const channels = useSlice(({ team }) => team.bootstrap.channels);
  const settings = useSlice(({ team }) => team.aiSettings);
  const { timeZone } = usePreferences();
  const { AiAssistantPanel } = neighbours;
  // Stays below the hooks, as React needs the same ones to run on each render.
  if (AiAssistantPanel === undefined || conversation === undefined) return null;
  // Missing settings count as off, so until they arrive these flags are false and the limits below
  // fall back to 1000 messages and 1_048_576 bytes, which is 1024 × 1024.
  const isOn = (feature: AiFeatureKey) => isAiFeatureEnabled(settings, feature);
  return (
    <Suspense>
      <AiAssistantPanel
        channelId={conversation.id}
        conversationKind={conversation.kind}
        channels={channels}
        scope={scope}
        maxContextMessages={settings?.maxContextMessages ?? 1000}
        maxContextBytes={settings?.maxContextBytes ?? 1_048_576}
        documentRagEnabled={settings?.documentRagEnabled ?? false}
        fileAnalysisEnabled={isOn("file.analyze")}
        dailyRecapEnabled={isOn("recap.daily")}
        todayBriefingEnabled={isOn("briefing.today")}
        meetingPrepEnabled={isOn("meeting.prepare")}
        calendarWriteEnabled={isOn("calendar.write")}
        calendarReadEnabled={isOn("calendar.read")}
        memoryImportEnabled={isOn("memory.import")}
        scheduleEnabled={isOn("schedule.manage")}
        connectorConnectEnabled={isOn("connector.connect")}
        timeZone={timeZone}
        onScopeChange={(next) => core.patch("assistant", { scope: next })}
        onClose={() => core.patch("assistant", { open: false })}
      />
    </Suspense>
  );
}
