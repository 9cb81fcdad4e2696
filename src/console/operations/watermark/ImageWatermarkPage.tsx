import { useTranslate } from "../../../language/useTranslate";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { WatermarkLookup } from "./WatermarkLookup";
import { WatermarkPolicy } from "./WatermarkPolicy";

/** Marks images for whoever gets them, and finds out who got one that has leaked. */
export function ImageWatermarkPage() {
  const t = useTranslate();
  return (
    <SystemConsolePageFrame
      section="image-watermark"
      description={t("사용자가 조회하거나 내려받는 이미지에 추적 가능한 사용자별 워터마크를 적용합니다.")}
    >
      <WatermarkPolicy />
      <WatermarkLookup />
    </SystemConsolePageFrame>
  );
}
