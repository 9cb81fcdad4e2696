/*
 * Draws a small quiet button that opens the assistant's manual as a team dialog, with no props
 * handed over and no state kept here.
 */
import { useCore } from "../../core/context";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { AiAssistantManualDialog } from "../guide/AiAssistantManualDialog";

export function GuideButton() {
  const t = useTranslate();
  const core = useCore();
  return (
    <Button kind="quiet" small onClick={() => openTeamDialog(core, AiAssistantManualDialog, {})}>
      {t("매뉴얼", "Guide")}
    </Button>
  );
}
