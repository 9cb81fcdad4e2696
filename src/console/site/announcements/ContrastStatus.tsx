/*
 * Reports under the colour fields whether the chosen pair is readable, or asks for the #RRGGBB
 * form while either colour is incomplete.
 */
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { measureContrast } from "./announcement-form";

/** Whether an announcement in these colours can be read. */
export function ContrastStatus({ colors }: { colors: Parameters<typeof measureContrast>[0] }) {
  const t = useTranslate();
  const contrast = measureContrast(colors);
  if (!contrast) return <Callout kind="warning">{t("색상은 #RRGGBB 형식으로 입력하세요.")}</Callout>;
  // The verdict rests on the unrounded ratio: 4.496 is shown as 4.50:1 and still warns.
  const { ratio, isReadable } = contrast;
  return (
    <Callout kind={isReadable ? "success" : "warning"}>
      {t("색상 대비")} {ratio.toFixed(2)}:1 ·{" "}
      {t(isReadable ? "읽기 기준 충족" : "글자색을 조정하면 저장할 수 있습니다.")}
    </Callout>
  );
}
