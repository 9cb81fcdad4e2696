/*
 * Lets a person choose the microphone, speaker and camera for calls and try them out. The chosen
 * ids live in the preference fields, the list of devices comes from useMediaDevices and the
 * running picture from useCameraPreview. The camera and speaker tests are separate actions that
 * share one place for their error, so whatever starts a test or changes a device also clears what
 * an earlier test left behind.
 */
import "./AudioVideoSection.css";
import { useEffect, useRef } from "react";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { useAction } from "../../ui/useAction";
import { DeviceSelect } from "./DeviceSelect";
import { playTestTone } from "./play-test-tone";
import { SettingsHelp } from "./SettingsHelp";
import { SettingsPage } from "./SettingsPage";
import { usePreferenceFields } from "./settings-fields";
import { useCameraPreview } from "./useCameraPreview";
import { useMediaDevices } from "./useMediaDevices";

/** The devices for calls, chosen and tried. */
export function AudioVideoSection() {
  const t = useTranslate();
  const [preferences, change] = usePreferenceFields();
  const { microphoneId, speakerId, cameraId } = preferences;
  const { devices, isDetecting, detect } = useMediaDevices();
  const preview = useCameraPreview();
  const video = useRef<HTMLVideoElement>(null);
  // A stream is an object and is set on the element through the ref. The video element exists only
  // while there is a stream; effects run after it has been mounted, so the ref is filled by then.
  // Once the stream is gone so is the element, and the check for null skips the rest.
  useEffect(() => {
    if (video.current) video.current.srcObject = preview.stream ?? null;
  }, [preview.stream]);

  // Browsers report a refused permission as a DOMException named NotAllowedError. That gets its
  // own message, and other failures, such as a device that has gone, share the general one.
  const cameraTest = useAction(
    async () => {
      await preview.start(microphoneId, cameraId);
      // Their names are known now.
      detect();
    },
    (error) =>
      error instanceof DOMException && error.name === "NotAllowedError"
        ? t("브라우저에서 카메라 또는 마이크 권한이 차단되었습니다.")
        : t("선택한 카메라와 마이크를 시작하지 못했습니다."),
  );
  const speakerTest = useAction(
    () => playTestTone(speakerId),
    () => t("선택한 스피커로 테스트 소리를 재생하지 못했습니다."),
  );
  // The camera's error wins when both are set, so one left standing would hide a newer error of
  // the speaker test.
  const error = cameraTest.error ?? speakerTest.error;
  /** What was tried so far, and may still show, is not the device that is chosen now. */
  const choose = (device: Partial<typeof preferences>) => {
    cameraTest.setError(undefined);
    speakerTest.setError(undefined);
    // The preview uses the microphone and camera only. Choosing another speaker leaves it running,
    // while choose({ cameraId }) has no speakerId and stops it.
    if (device.speakerId === undefined) preview.stop();
    change(device);
  };
  const find = (kind: MediaDeviceKind) => devices.filter((device) => device.kind === kind);

  return (
    <SettingsPage title={t("오디오 및 비디오")} description={t("브라우저가 감지한 통화 장치를 확인합니다.")}>
      <DeviceSelect
        kind="마이크"
        defaultLabel="시스템 기본 마이크"
        devices={find("audioinput")}
        value={microphoneId}
        onChange={(id) => choose({ microphoneId: id })}
      />
      <DeviceSelect
        kind="스피커"
        defaultLabel="시스템 기본 스피커"
        devices={find("audiooutput")}
        value={speakerId}
        onChange={(id) => choose({ speakerId: id })}
      />
      <DeviceSelect
        kind="카메라"
        defaultLabel="시스템 기본 카메라"
        devices={find("videoinput")}
        value={cameraId}
        onChange={(id) => choose({ cameraId: id })}
      />
      <div className="audio-video-preview">
        {preview.stream ? <video ref={video} muted autoPlay playsInline /> : <p>{t("카메라 미리보기")}</p>}
      </div>
      <div className="audio-video-actions">
        {preview.stream ? (
          <Button onClick={preview.stop}>{t("미리보기 중지")}</Button>
        ) : (
          <ActionButton
            busy={cameraTest.busy}
            busyLabel={t("카메라·마이크 테스트")}
            onClick={() => {
              speakerTest.setError(undefined);
              void cameraTest.run();
            }}
          >
            {t("카메라·마이크 테스트")}
          </ActionButton>
        )}
        <Button
          onClick={() => {
            cameraTest.setError(undefined);
            void speakerTest.run();
          }}
        >
          {t("스피커 테스트")}
        </Button>
        <ActionButton busy={isDetecting} busyLabel={t("확인 중…")} onClick={detect}>
          {t("장치 다시 확인")}
        </ActionButton>
      </div>
      {error && <Callout kind="danger">{error}</Callout>}
      <SettingsHelp>{t("장치 이름은 브라우저 권한을 허용한 뒤 표시될 수 있습니다.")}</SettingsHelp>
    </SettingsPage>
  );
}
