import { useTranslate } from "../../../language/useTranslate";
import { TextField } from "../../../ui/TextField";
import { useMobileCore, useMobileState } from "../context";

/** How the person finds this device among those that are signed in. */
export function DeviceNameField({ disabled }: { disabled: boolean }) {
  const t = useTranslate();
  const app = useMobileCore();
  const deviceName = useMobileState((state) => state.deviceName);
  return (
    <TextField
      label={t("기기 이름")}
      maxLength={120}
      required
      disabled={disabled}
      value={deviceName}
      onChange={(value) => app.patch({ deviceName: value })}
    />
  );
}
