import type { ComponentProps } from "react";
import { maxTimeZoneLength } from "../contracts/fields";
import { isKnownTimeZone } from "../contracts/time-zone";
import { useTranslate } from "../language/useTranslate";
import { TextField } from "./TextField";

/** A time zone by its name. Its form waits for one that there is: what comes by the clock would come at another hour, or never. */
export function TimeZoneField(field: Omit<ComponentProps<typeof TextField>, "label">) {
  const t = useTranslate();
  const mistake = isKnownTimeZone(field.value) ? "" : t("‘Asia/Seoul’처럼 지역과 도시를 입력해 주세요.");
  return (
    <TextField
      {...field}
      ref={(input) => input?.setCustomValidity(mistake)}
      label={t("시간대")}
      required
      maxLength={maxTimeZoneLength}
      placeholder="Asia/Seoul"
    />
  );
}
