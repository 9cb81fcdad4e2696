/*
 * Frames the assistant's guide in a wide dialog and loads its contents separately. The title,
 * description and close button belong to this small part, so they are there while the long text is
 * still on its way.
 */
import "./AiAssistantManualDialog.css";
import { Suspense } from "react";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";

/**
 * Picks the named export out of the loaded module. The import runs apart from the dialog's own
 * code.
 */
const ManualSections = lazyScreen(
  () => import("./ManualSections"),
  (module) => module.ManualSections,
);

/** Shows and tells what the assistant can do. */
export function AiAssistantManualDialog() {
  // The Suspense boundary below lies inside the Dialog. Around it, the whole dialog would be
  // missing until the sections had loaded.
  const t = useTranslate();
  return (
    <Dialog
      size="wide"
      titleId="ai-assistant-manual-title"
      mark={<Icon name="sparkles" />}
      eyebrow="Pellora AI"
      title={t("AI 도우미 실전 가이드", "AI assistant field guide")}
      description={t(
        "실제 화면을 따라 하며 질문하고, 근거를 확인하고, 하루 업무에 활용하는 방법을 익힙니다.",
        "Follow the real screen to ask, verify the sources, and put the assistant to work every day.",
      )}
      onClose={useDialogClose()}
    >
      <div className="ai-manual">
        <Suspense
          fallback={
            <Loading text={t("AI 실전 가이드를 불러오는 중…", "Loading the AI guide…")} shape="cards" />
          }
        >
          <ManualSections />
        </Suspense>
      </div>
    </Dialog>
  );
}
