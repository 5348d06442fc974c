#include "game/phone/phone_btn_handler.h"

ENG_CLASS(PhoneBtnHandler, eng::Component)
