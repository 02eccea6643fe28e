#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/mail.pb.h"

namespace msg {

// Send a mail to players, or to all members of the sender's alliance.
inline constexpr Request<SendMailRequest, SendMailResponse> REQUEST_SEND_MAIL{87};
// Delete some or all mails of a tab.
inline constexpr Request<DeleteMailRequest, DeleteMailResponse> REQUEST_DELETE_MAIL{88};
// Mark some or all mails of a tab as read.
inline constexpr Request<MailReadRequest, MailReadResponse> REQUEST_READ_MAIL{89};
// Fetch the new mails of a tab, or a page of older ones.
inline constexpr Request<GetMailListRequest, GetMailListResponse> REQUEST_GET_MAIL_LIST{90};
// Move mails to the collected tab.
inline constexpr Request<MailMarkRequest, CommonResp> REQUEST_MARK_MAIL{147, OnRepeat::duplicateIfEqual};

}  // namespace msg
