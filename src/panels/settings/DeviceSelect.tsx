import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { SelectField } from "../../ui/SelectField";

interface DeviceSelectProps {
  /** What the devices are; those without a name get it with a number. */
  kind: KnownText;
  defaultLabel: KnownText;
  devices: readonly MediaDeviceInfo[];
  value: string;
  onChange: (deviceId: string) => void;
}

/** A choice among the devices of one kind; the saved one stays in the list while it is unplugged. */
export function DeviceSelect({ kind, defaultLabel, devices, value, onChange }: DeviceSelectProps) {
  const t = useTranslate();
  // Browsers list the system's own choice once more.
  const named = devices.filter(({ deviceId }) => deviceId !== "default");
  const options = [
    { value: "default", label: t(defaultLabel) },
    ...named.map(({ deviceId, label }, index) => ({
      value: deviceId,
      label: label || `${t(kind)} ${index + 1}`,
    })),
  ];
  if (!options.some((option) => option.value === value)) {
    options.splice(1, 0, { value, label: t("저장된 장치 — 현재 연결되지 않음") });
  }
  return (
    <SelectField
      label={t(kind)}
      options={options}
      value={value}
      // A device without an id cannot be asked for.
      onChange={(deviceId) => onChange(deviceId || "default")}
    />
  );
}
