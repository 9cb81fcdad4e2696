/*
 * Sets up the shared resize handle for the right panel with its labels, limits, default width and
 * the widths that the arrow keys lead to.
 */
import { useTranslate } from "../../language/useTranslate";
import { ResizeHandle } from "../../ui/ResizeHandle";
import { defaultRightPanelWidth, maxRightPanelWidth, minRightPanelWidth } from "./right-panel-width";

/**
 * From 410, ArrowLeft asks for 434 and ArrowRight for 386. The sums are not limited here: from
 * 300, ArrowRight asks for 276.
 */
const keyStep = 24;

interface RightPanelResizerProps {
  width: number;
  onResize: (width: number) => void;
}

/** The edge between the conversation and the panel beside it. */
export function RightPanelResizer({ width, onResize }: RightPanelResizerProps) {
  const t = useTranslate();
  return (
    <ResizeHandle
      className="right-panel-resizer"
      label={t("우측 패널 너비 조절")}
      title={t("드래그하여 패널 너비 조절")}
      width={width}
      min={minRightPanelWidth}
      max={maxRightPanelWidth}
      defaultWidth={defaultRightPanelWidth}
      grows="left"
      widthsByKey={{ ArrowLeft: width + keyStep, ArrowRight: width - keyStep }}
      onResize={onResize}
    />
  );
}
