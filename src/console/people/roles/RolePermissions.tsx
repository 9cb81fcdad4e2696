/*
 * Draws the permissions of one role by category, each with its state and its source, and turns
 * clicks into a new list of direct grants. It keeps no state: `granted` comes in, a click computes
 * the complete next list, and `onChange` hands it to the owner, who passes it back down. Inherited
 * permissions affect only what is shown and are not written into that list.
 */
import type { PermissionKey, SystemRole } from "../../../contracts/console/roles";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { permissionCatalog, systemRoleTable } from "./permission-catalog";

interface RolePermissionsProps {
  role: SystemRole;
  /** How many people have it. */
  holders: string;
  /**
   * False for a role that cannot be changed, and also while a save is running.
   */
  isEditable: boolean;
  /**
   * Direct grants across all categories, including unsaved changes.
   */
  granted: readonly PermissionKey[];
  /** What the role has because members have it. */
  inherited: readonly PermissionKey[];
  /**
   * Gets the complete next list and not just the difference.
   */
  onChange: (granted: readonly PermissionKey[]) => void;
}

/** Every permission of a role, and where it comes from. */
export function RolePermissions({
  role,
  holders,
  isEditable,
  granted,
  inherited,
  onChange,
}: RolePermissionsProps) {
  const t = useTranslate();
  const { title, description, icon, channelScope } = systemRoleTable[role];
  // `system_admin` counts as having everything, whatever `granted` and `inherited` contain.
  const isUnlimited = role === "system_admin";
  // The order decides when several apply: a permission both granted and inherited is called a
  // direct grant, since that is the part that can be changed here.
  const describeSource = (key: PermissionKey) => {
    if (isUnlimited) return t("항상 허용");
    if (granted.includes(key)) return t("직접 허용");
    return t(inherited.includes(key) ? "구성원에서 상속" : "허용 안 함");
  };
  return (
    <>
      <ConsoleCard
        mark={<Icon name={icon} />}
        title={t(title)}
        description={t(description)}
        headerEnd={<span className="role-permission-source">{holders}</span>}
      >
        {isUnlimited && (
          <p className="role-note">
            <Icon name="lock" size={16} />
            {t("슈퍼 관리자는 보안을 위해 항상 모든 권한을 가집니다.")}
          </p>
        )}
        {inherited.length > 0 && !isUnlimited && (
          <p className="role-note">
            <Icon name="info" size={16} />
            {t("모든 구성원에서 허용한 권한도 함께 적용됩니다.")}
          </p>
        )}
        <div className="role-scope">
          <h3>{t("채널 관리 권한의 적용 범위")}</h3>
          <p>{t(channelScope)}</p>
          <p>
            {t(
              "아래 공개·비공개 채널의 설정 관리, 구성원 관리, 보관, 전환에 적용됩니다. 만든 사람만 관리하는 방식이 아니며, 채널을 만든 사람은 처음에 채널 관리자로 지정됩니다.",
            )}
          </p>
          <p>
            {t(
              "공개·비공개 권한은 각각 적용되며, 채널 관리 권한만으로 비공개 대화 열람 권한이 생기지는 않습니다.",
            )}
          </p>
        </div>
      </ConsoleCard>
      {permissionCatalog.map((category) => {
        const keys = category.permissions.map(({ key }) => key);
        // Grants of the other categories have to be carried along, because `onChange` replaces the
        // whole list. With `granted` [a, x] and the keys [a, b], this is [x]. The button then
        // grants all and gives [x, a, b]; pressed again, it clears and gives [x].
        const others = granted.filter((key) => !keys.includes(key));
        // Only direct grants count. A category that is allowed entirely by inheritance still
        // offers to grant all.
        const hasAll = keys.every((key) => granted.includes(key));
        const change = t(hasAll ? "모두 해제" : "모두 직접 허용");
        return (
          <ConsoleCard
            key={category.title}
            title={t(category.title)}
            headerEnd={
              isEditable && (
                <Button
                  small
                  aria-label={`${t(category.title)} · ${change}`}
                  onClick={() => onChange(hasAll ? others : [...others, ...keys])}
                >
                  {change}
                </Button>
              )
            }
          >
            <div>
              {category.permissions.map(({ key, title: name, description: detail }) => {
                // Three states come from these two values. Granted is true for `aria-checked`;
                // allowed but not granted is "mixed", meaning inherited; neither is false. The
                // check mark follows `isAllowed`, so it also shows for inherited ones. Taking back
                // a direct grant that members have too leads to "mixed" and not to false.
                const isGranted = isUnlimited || granted.includes(key);
                const isAllowed = isGranted || inherited.includes(key);
                return (
                  // biome-ignore lint/a11y/useSemanticElements: a native box cannot tell that a right is inherited
                  <button
                    key={key}
                    type="button"
                    role="checkbox"
                    className="role-permission"
                    aria-checked={isGranted || (isAllowed ? "mixed" : false)}
                    disabled={!isEditable}
                    onClick={() =>
                      onChange(
                        granted.includes(key) ? granted.filter((one) => one !== key) : [...granted, key],
                      )
                    }
                  >
                    <span className="role-permission-box">
                      {isAllowed && <Icon name="check" size={14} />}
                    </span>
                    <span>
                      <strong>{t(name)}</strong>
                      <small>{t(detail)}</small>
                    </span>
                    <span className="role-permission-source">{describeSource(key)}</span>
                  </button>
                );
              })}
            </div>
          </ConsoleCard>
        );
      })}
    </>
  );
}
