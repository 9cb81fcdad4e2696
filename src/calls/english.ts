export const english = {
  거절: "Decline",
  마이크: "Microphone",
  수락: "Accept",
  카메라: "Camera",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
