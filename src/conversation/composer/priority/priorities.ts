/*
 * Describes the priorities a message can have, for the button and the menu that offer them.
 */
import type { MessagePriority } from "../../../contracts/messages";
import type { KnownText } from "../../../language/texts";
import type { IconName } from "../../../ui/Icon";

interface PriorityOption {
  value: MessagePriority;
  icon: IconName;
  label: KnownText;
  description: KnownText;
}

/**
 * The menu keeps this order. Labels and descriptions are Korean keys that the components pass
 * through t before showing them.
 */
export const messagePriorityOptions: readonly PriorityOption[] = [
  { value: "standard", icon: "message", label: "일반", description: "일반적인 메시지로 표시합니다." },
  {
    value: "important",
    icon: "alert-circle",
    label: "중요",
    description: "주의가 필요한 메시지임을 강조합니다.",
  },
  {
    value: "urgent",
    icon: "alert-triangle",
    label: "긴급",
    description: "즉시 확인해야 하는 메시지로 강조합니다.",
  },
];
