#pragma once

#include "proto/Request.h"

namespace msg {

// Send a mail.
inline constexpr Request<class SendMailRequest, class SendMailResponse> REQUEST_SEND_MAIL{87};
// Delete mails.
inline constexpr Request<class DeleteMailRequest, class DeleteMailResponse> REQUEST_DELETE_MAIL{88};
// Mark mails as read.
inline constexpr Request<class MailReadRequest, class MailReadResponse> REQUEST_READ_MAIL{89};
// Fetch a page of the mail list.
inline constexpr Request<class GetMailListRequest, class GetMailListResponse> REQUEST_GET_MAIL_LIST{90};
// Move mails to the collected tab.
inline constexpr Request<class MailMarkRequest, class CommonResp> REQUEST_MARK_MAIL{147};

}  // namespace msg
