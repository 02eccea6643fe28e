#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/mail.pb.h"

namespace msg {

// Send a mail.
inline constexpr Request<SendMailRequest, SendMailResponse> REQUEST_SEND_MAIL{87};
// Delete mails.
inline constexpr Request<DeleteMailRequest, DeleteMailResponse> REQUEST_DELETE_MAIL{88};
// Mark mails as read.
inline constexpr Request<MailReadRequest, MailReadResponse> REQUEST_READ_MAIL{89};
// Fetch a page of the mail list.
inline constexpr Request<GetMailListRequest, GetMailListResponse> REQUEST_GET_MAIL_LIST{90};
// Move mails to the collected tab.
inline constexpr Request<MailMarkRequest, CommonResp> REQUEST_MARK_MAIL{147, OnRepeat::duplicateIfEqual};

}  // namespace msg
